#pragma once
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// A looping yoyo tween, to demonstrate an easing.
class EasingShow : public Component {
 public:
  FIELDS(EasingShow);
  void Started() override;

 private:
  glm::vec3 _way{0}, _turn{0};
  float _scale = 1;
  float _seconds = 1;
  Ease _ease = Ease::InOutSine;
  Link<Label> _name;
};

}  // namespace Engine
