#pragma once
#include "engine/motion/Sequence.h"
#include "framework/ui/PanelHelper.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/tutorials/screen/TutorialScreenProxy.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class RaycastFilter;

// The tutorial's overlay: a message box, a pointer with a click mask, and a joystick hint. All start hidden, and each
// is shown and hidden independently. Positions are those of UI objects (WorldToUIConverter). The message and the
// pointer are not drawn while a popup is open under this screen, which is so only on the map.
class TutorialScreen : public TutorialScreenProxy {
 public:
  DECLARE_FIELDS(TutorialScreen);
  void Construct(PanelHelper& panelHelper, AudioService* audioService);
  void Created() override;

  void ShowMessage(const std::string& text);
  void HideMessage();
  void ShowTutorialJoystick() { _tutorialJoystick->SetActive(true); }
  void HideTutorialJoystick() { _tutorialJoystick->SetActive(false); }

  void ShowUiPointer(glm::vec3 position, bool isReversedByX);
  // Also blocks every touch outside `area`. A tap there is answered with a notice.
  void ShowUiPointerWithClickLimitations(glm::vec3 position, const ClickArea& area, bool isReversedByX);
  // Also lifts the click limitation.
  void HideUiPointer();

 private:
  void UpdateMessage();
  void ShowRefusal();
  void UpdatePointer() { _pointerRoot->SetActive(_hasPointer && !_isOverPopup); }
  void SetOverPopup(bool isOverPopup);

  Link<SceneObject> _messageRoot;
  Link<Label> _messageLabel;
  Link<RaycastFilter> _raycastFilter;
  Link<SceneObject> _pointerRoot;
  Link<SceneObject> _tutorialJoystick;
  Link<SceneObject> _refusal;

  bool _isAbovePopups = false;

  Subscriptions _panelsChanged;
  Subscription _tapBlocked;
  Sequence _hidingRefusal;
  AudioService* _audioService = nullptr;
  bool _hasMessage = false;
  bool _hasPointer = false;
  bool _isOverPopup = false;
  glm::vec3 _defaultPointerScale{1};
  glm::vec3 _reversedPointerScaleByX{-1, 1, 1};
};

}  // namespace Tidewell
