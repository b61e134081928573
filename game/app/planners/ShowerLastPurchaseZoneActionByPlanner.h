#pragma once
#include "game/app/planners/ActionPlannerStrategiesFactory.h"

namespace Engine {
class Joystick;
}

namespace Tidewell {

class CameraRigController;
struct ICamerasSpecification;
class PurchaseAreasRegister;

// Moves the camera to the last open purchase area and back. The joystick and UI input are disabled meanwhile.
class ShowerLastPurchaseZoneActionByPlanner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(Container& container, PurchaseAreasRegister& purchaseAreasRegister, ActionsPlannerConfig& config,
                 ICamerasSpecification& camerasSpecification, Joystick* joystick);
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowLastPurchaseZone; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  Task<> Rest(float seconds, CancellationToken token);

  Container* _container = nullptr;
  PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  ActionsPlannerConfig* _config = nullptr;
  CameraRigController* _cameraController = nullptr;
  Weak<Joystick> _joystick;
};

}  // namespace Tidewell
