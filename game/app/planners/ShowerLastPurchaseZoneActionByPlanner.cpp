/*
 * Shows the player the last open purchase area by a short camera trip: to the player, to the area,
 * a rest with the highlight switched on, and back to the player. The steps run strictly one after
 * another in ExecuteAsync, all with the same token. If the register has no open area, the action
 * ends before anything is created or locked.
 */
#include "game/app/planners/ShowerLastPurchaseZoneActionByPlanner.h"

#include "engine/ui/widgets/Joystick.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {

void ShowerLastPurchaseZoneActionByPlanner::Construct(Container& container,
                                                      PurchaseAreasRegister& purchaseAreasRegister,
                                                      ActionsPlannerConfig& config,
                                                      ICamerasSpecification& camerasSpecification, Joystick* joystick) {
  _container = &container;
  _purchaseAreasRegister = &purchaseAreasRegister;
  _config = &config;
  _cameraController = &camerasSpecification.CameraController();
  _joystick = joystick;
}

Task<> ShowerLastPurchaseZoneActionByPlanner::ExecuteAsync(CancellationToken token) {
  IOpenPurchaseArea* area = nullptr;
  if (!_purchaseAreasRegister->TryGetLastOpenPurchaseArea(area)) co_return;
  // Taken before the first wait; the later steps use this copy and never touch the area again.
  const Place place{area->AreaIndicator().Position(), area->AreaIndicator().Rotation()};
  // Held weakly because the object may be gone after a wait, hence the tests before it is
  // activated and destroyed.
  const Weak<SceneObject> highlight =
      _config->PurchaseAreaHighlightVfxPrefab.Instantiate(*_container, nullptr, place, false);

  // A local of the coroutine, so the lock lasts through all the waits below and is released on
  // every way out, including an exception.
  const PlayerInputLock inputLock(_joystick.Get());

  // Cancellation is swallowed at each step so that the highlight is destroyed and the camera returns to the player.
  co_await WasCancelled(_cameraController->FocusToPlayerAsync(token));
  co_await WasCancelled(_cameraController->FocusToPurchaseAreaTask(place.Position + _config->PurchaseAreaFocusOffset,
                                                                   _config->PurchaseAreaCameraDistance, token));
  if (highlight) highlight->SetActive(true);
  co_await WasCancelled(Rest(_config->PurchaseAreaCameraFocusTimeSeconds, token));
  if (highlight) highlight->Destroy();
  co_await WasCancelled(_cameraController->FocusToPlayerAsync(token));
}

// Makes the delay a Task, like the camera moves that ExecuteAsync passes to WasCancelled.
Task<> ShowerLastPurchaseZoneActionByPlanner::Rest(float seconds, CancellationToken token) {
  co_await Seconds(seconds, std::move(token));
}

}  // namespace Tidewell
