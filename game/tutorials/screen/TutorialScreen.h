#pragma once
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/tutorials/screen/TutorialScreenProxy.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class RaycastFilter;
class TutorialPlayStateProxy;

// The tutorial's overlay: a message box, a pointer with a click mask, and a joystick hint. All start hidden, and each
// is shown and hidden independently. Positions are those of UI objects (WorldToUIConverter).
class TutorialScreen : public TutorialScreenProxy {
 public:
  FIELDS(TutorialScreen);
  void Construct(TutorialPlayStateProxy& playState);
  void Created() override;

  // The message is not drawn while the tutorial is suspended.
  void ShowMessage(const std::string& text);
  void HideMessage();
  void ShowTutorialJoystick() { _tutorialJoystick->SetActive(true); }
  void HideTutorialJoystick() { _tutorialJoystick->SetActive(false); }

  void ShowUiPointer(glm::vec3 position, bool isReversedByX);
  // Also blocks every touch outside `area`.
  void ShowUiPointerWithClickLimitations(glm::vec3 position, const ClickArea& area, bool isReversedByX);
  // Also lifts the click limitation.
  void HideUiPointer();

 private:
  void UpdateMessage();
  void SetTouchesLimited(bool areLimited);

  Link<SceneObject> _messageRoot;
  Link<Label> _messageLabel;
  Link<RaycastFilter> _raycastFilter;
  Link<SceneObject> _pointerRoot;
  Link<SceneObject> _tutorialJoystick;

  Weak<TutorialPlayStateProxy> _playState;  // the panel may outlive the module that injected it
  Subscription _suspensionChanged;
  bool _hasMessage = false;
  bool _isSuspended = false;
  glm::vec3 _defaultPointerScale{1};
  glm::vec3 _reversedPointerScaleByX{-1, 1, 1};
};

}  // namespace Tidewell
