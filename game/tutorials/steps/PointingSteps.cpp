/*
 * Tutorial steps that direct the player's eye: they load the pointing screens, put markers at
 * world positions or hide them, and fly the camera to an object and back. A prepare step has to
 * run first, since it gives the shared TutorialTargetShower the scene objects that the show and
 * hide steps then drive. The show steps finish at once and leave their markers up, while the
 * camera step holds the tutorial until the view is back on the player.
 */
#include "game/tutorials/steps/PointingSteps.h"

#include "engine/core/ScopeExit.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/tutorials/TutorialConfig.h"
#include "game/tutorials/screen/TutorialTargetShower.h"
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {

Task<> ShopPrepareTutorialStepsTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  const auto arrowScreen = co_await _arrowPointingScreenLoader->LoadPanel();
  co_await arrowScreen->ShowAsync();
  co_await LoadAndShowScreen();
}

Task<> PrepareTutorialStepsTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await Super::DoAndWaitProtectedAsync(token);
  _targetShower->Initialize(*_showTargetArrow, *_showTargetHighlight, *_arrowPointingScreenLoader);
}

Task<> ShowTargetArrowTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  const glm::vec3 target = _targetTransform->Position();
  // The HUD arrow takes the spot of the last marker shown. For a target at (2, 0, 5) and the
  // default offsets that is (2, 3.5, 5) with the 3D arrow, (2, 0.1, 5) with the highlight alone,
  // and the bare target with neither.
  glm::vec3 hudTarget = target;
  if (_additionalSettings.IsShowHighlightArrow) {
    hudTarget = target + _targetHighlightOffset;
    _targetShower->ShowTargetHighlight(hudTarget);
  }
  if (_additionalSettings.IsShowTargetArrow) {
    hudTarget = target + _targetArrow3dOffset;
    _targetShower->ShowTargetArrow(hudTarget);
  }
  if (_additionalSettings.IsShowTargetHudArrow) _targetShower->ShowTargetHudArrow(hudTarget);
  return {};
}

void HideTargetArrowTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  _targetShower->HideAll();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

Task<> OldShowTargetArrowTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  _arrow->SetActive(true);
  // Without a loaded arrow screen only the marker appears, and the step still completes.
  if (ArrowPointingScreen* screen = _arrowScreenLoader->GetPanel()) {
    screen->Initialize(_arrow->Position());
    screen->ShowArrow();
  }
  return {};
}

void MoveCameraToObjectTutorialStep::Construct(TutorialConfig& config, ICamerasSpecification& cameras,
                                               ILazyPlayerInstanceProvider& playerProvider, PanelHelper& panelHelper,
                                               Joystick* joystick) {
  _tutorialConfig = &config;
  _cameraController = cameras.CameraController();
  _lazyPlayerInstanceProvider = &playerProvider;
  _panelHelper = &panelHelper;
  _joystick = joystick;
}

Task<> MoveCameraToObjectTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const auto player = co_await WaitForPlayer(_lazyPlayerInstanceProvider, token);
  co_await WaitWhile([this] { return IsAnyWindowOpen(*_panelHelper); }, token);
  // Read after both waits, so that an object that moved meanwhile is found where it is now.
  const glm::vec3 target = _focusObject->Position();
  const glm::vec3 offset = target - player->CurrentPosition();
  // Only the ground distance counts: an offset of (3, 10, 4) gives 5. Leaving here comes before
  // the input lock and the camera guard exist, so there is nothing to undo.
  if (glm::length(glm::vec2(offset.x, offset.z)) < _tutorialConfig->CameraMinFocusDistance) co_return;

  const PlayerInputLock input(_joystick);
  // Declared after the lock, so it is destroyed first: the camera is sent back before input
  // returns. It also covers a cancelled flight, when the code below is cut short, and it holds the
  // controller weakly because the rig may be gone by then.
  const ScopeExit returnCamera([camera = _cameraController] {
    if (camera) camera->FocusToPlayer();
  });
  co_await _cameraController->FocusToTutorialObjectAsyncTask(target + _focusOffset, token);
  co_await Seconds(_tutorialConfig->CameraFocusTimeSeconds, token);
  co_await _cameraController->FocusToPlayerAsync(token);
}

}  // namespace Tidewell
