/*
 * Sends the camera controller the warehouse's distance multiplier when the player trigger is
 * entered and 1 when it is left. The subscriptions last from Enabled to Disabled, and Construct
 * must come before the first entry, whose handler reads the config.
 */
#include "game/mall/stock/ChangePlayerCameraDistanceTrigger.h"

#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

void ChangePlayerCameraDistanceTrigger::DescribeFields(FieldList<ChangePlayerCameraDistanceTrigger>& f) {
  FIELD(_playerTrigger).Required();
}

void ChangePlayerCameraDistanceTrigger::Construct(OldMallConfigsProviderService& mallConfigsProvider,
                                                  ICamerasSpecification& camerasSpecification) {
  _stockConfig = &mallConfigsProvider.StockConfig();
  _cameraController = camerasSpecification.CameraController();
}

void ChangePlayerCameraDistanceTrigger::Enabled() {
  // The multiplier is read on entry, not when subscribing.
  _triggerSubscriptions += _playerTrigger->TriggerEntered().Subscribe(
      [this] { SetMultiplier(_stockConfig->PlayerCameraDistanceMultiplier); });
  // A factor of 1 leaves the distance unscaled, which ends the effect of the entry.
  _triggerSubscriptions += _playerTrigger->TriggerExited().Subscribe([this] { SetMultiplier(1); });
}

void ChangePlayerCameraDistanceTrigger::SetMultiplier(float multiplier) {
  // The controller is held weakly; without one the change is dropped.
  if (_cameraController) _cameraController->UpdatePlayerCamDistance(multiplier);
}

}  // namespace Tidewell
