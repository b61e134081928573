#pragma once
#include "engine/ui/Screen.h"
#include "framework/Framework.h"

namespace Engine {
class RectTransform;
}

namespace Zolt::Core {

// Keeps a rectangle within the part of the screen that neither notches nor round corners cover.
class ScreenSafeArea : public Component {
 public:
  FIELDS(ScreenSafeArea);

  glm::vec4 SafeArea() const { return Screen::SafeArea(); }
  bool IsAsymmetricalSafeArea() const;
  // Of the area applied last.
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
