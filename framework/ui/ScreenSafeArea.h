#pragma once
#include "engine/ui/Screen.h"
#include "framework/Framework.h"

namespace Engine {
class RectTransform;
}

namespace Zolt::Core {

// Anchors the owner's RectTransform to the screen's safe area (clear of notches and rounded corners).
class ScreenSafeArea : public Component {
 public:
  FIELDS(ScreenSafeArea) { FIELD(_isAsymmetricalIOSSafeArea).Tip("in landscape, insets only the side with the notch"); }

  glm::vec4 SafeArea() const { return Screen::SafeArea(); }
  bool IsAsymmetricalSafeArea() const;
  // Corners of the most recently applied area.
  glm::vec2 AnchorMinInPixels() const;
  glm::vec2 AnchorMaxInPixels() const;

  void Created() override;

 private:
  void Refresh();
  void ApplySafeArea(glm::vec4 area);

  bool _isAsymmetricalIOSSafeArea = true;
  RectTransform* _transform = nullptr;
  Property<std::optional<ScreenOrientation>> _orientation;
  glm::vec4 _safeArea{0};
  Subscription _orientationChanged;
};

}  // namespace Zolt::Core
