#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Button.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Press feedback: scales `_transformsToScale` down while the pointer is held on this object. Uses unscaled time.
class ButtonClickScale : public Component, public IPressHandler {
 public:
  FIELDS(ButtonClickScale) {
    FIELD(_interactableTarget).Tip("presses are ignored while this button is not interactable");
    FIELD(_transformsToScale);
    FIELD(_scalePercent).Range(0, 2);
    FIELD(_scaleTime).Range(0, 5);
  }

  void Started() override;
  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent& event) override;
  void Destroyed() override;

 protected:
  Link<Button> _interactableTarget;
  std::vector<Link<Transform>> _transformsToScale;

 private:
  void ScaleTo(glm::vec3 scale);

  float _scalePercent = 0.95f;
  float _scaleTime = 0.15f;
  glm::vec3 _startScale{1}, _targetScale{1};  // taken from the owner and applied to every target
  std::vector<Tween> _running;
};

}  // namespace Zolt::Core
