#pragma once
#include "game/Game.h"

namespace Tidewell {

class CameraRigController;
struct ICamerasSpecification;
class OldMallConfigsProviderService;
struct StockConfig;
class TriggerTransmitter;

// While the player is inside the trigger, the camera is further away by the warehouse's distance multiplier.
class ChangePlayerCameraDistanceTrigger : public Component {
 public:
  DECLARE_FIELDS(ChangePlayerCameraDistanceTrigger);
  void Construct(OldMallConfigsProviderService& mallConfigsProvider, ICamerasSpecification& camerasSpecification);
  void Enabled() override;
  void Disabled() override { _triggerSubscriptions.Clear(); }

 private:
  void SetMultiplier(float multiplier);

  Link<TriggerTransmitter> _playerTrigger;
  const StockConfig* _stockConfig = nullptr;
  Weak<CameraRigController> _cameraController;
  Subscriptions _triggerSubscriptions;
};

}  // namespace Tidewell
