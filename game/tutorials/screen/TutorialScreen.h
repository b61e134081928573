#pragma once
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/tutorials/screen/TutorialScreenProxy.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class RaycastFilter;

// The tutorial's overlay: a message box, a pointer with a click mask, and a joystick hint. All start hidden, and each is
// shown and hidden independently. Positions are those of UI objects (WorldToUIConverter).
class TutorialScreen : public TutorialScreenProxy {
 public:
  FIELDS(TutorialScreen);
  void Created() override;

  void ShowMessage(const std::string& text);
  void HideMessage() { _messageRoot->SetActive(false); }
  void ShowTutorialJoystick() { _tutorialJoystick->SetActive(true); }
  void HideTutorialJoystick() { _tutorialJoystick->SetActive(false); }

  void ShowUiPointer(glm::vec3 position, bool isReversedByX);
  // Also blocks every touch outside `area`.
  void ShowUiPointerWithClickLimitations(glm::vec3 position, const ClickArea& area, bool isReversedByX);
  // Also lifts the click limitation.
  void HideUiPointer();

 private:
  Link<SceneObject> _messageRoot;
  Link<Label> _messageLabel;
  Link<RaycastFilter> _raycastFilter;
  Link<SceneObject> _pointerRoot;
  Link<SceneObject> _tutorialJoystick;

  glm::vec3 _defaultPointerScale{1};
  glm::vec3 _reversedPointerScaleByX{-1, 1, 1};
};

}  // namespace Tidewell
