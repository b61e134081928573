/*
 * Turns the action type of a planner entry into a new strategy object, built by the container of
 * the module that is loaded at that moment. `Initialize` subscribes to the module history, which
 * sets the current container on loading and clears it on unloading, so it must run before
 * `CreateAction` can return anything but null. Callers have to accept null as a normal result and
 * go on without the action.
 */
#include "game/app/planners/ActionPlannerStrategiesFactory.h"

#include "engine/ui/widgets/Joystick.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/ui/PanelLoader.h"
#include "game/app/planners/ActionPlanners.h"
#include "game/app/planners/PlannerActions.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsPopup.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/offline/OfflineMallIncomePopup.h"
#include "game/store/offers/endless/InappEndlessOffersManager.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "game/store/offers/special/InappSpecialOffersScheduler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {

void ActionPlannerStrategiesFactory::Initialize() {
  // The callbacks capture `this`, so both subscriptions are kept in `_modules`, which `Dispose`
  // clears.
  _modules += _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { _currentContainer = module; });
  _modules += _moduleHistory->OnModuleUnloaded().Subscribe([this] { _currentContainer = nullptr; });
}

Ref<IActionPlannerStrategy> ActionPlannerStrategiesFactory::CreateAction(PlannerActionType type) {
  // Unloading closes the module's popups, which resumes the planners that wait for them before they are disposed.
  if (!_currentContainer) return nullptr;
  // A lambda cannot be given a template argument in a plain call, so the type travels in an empty
  // `type_identity` tag from which `T` is deduced. The stated return type gives all cases the same
  // interface reference.
  const auto create = [this]<class T>(std::type_identity<T>) -> Ref<IActionPlannerStrategy> {
    return _currentContainer->Create<T>();
  };
  // There is no default label, so a compiler that checks switches over enums can point out a value
  // without a case. A number outside the enum, such as 8, reaches the error below.
  switch (type) {
    case PlannerActionType::ShowOfflineIncomePopup:
      return create(std::type_identity<ShowerOfflineIncomePopupActionByPlanner>());
    case PlannerActionType::ShowOffersPopup: return create(std::type_identity<ShowerOffersPopupActionByPlanner>());
    case PlannerActionType::ShowMonthCardPopup:
      return create(std::type_identity<ShowerMonthCardPopupActionByPlanner>());
    case PlannerActionType::ShowLastPurchaseZone:
      return create(std::type_identity<ShowerLastPurchaseZoneActionByPlanner>());
    case PlannerActionType::RunTrackingPlayerOfflineIncomeActivity:
      return create(std::type_identity<RunTrackingPlayerOfflineIncomeActivityActionByPlaner>());
    case PlannerActionType::ActivateMallApplicationFocusActionPlaner:
      return create(std::type_identity<ActivateMallApplicationFocusActionByPlaner>());
    case PlannerActionType::ShowNextMallPopup: return create(std::type_identity<ShowNextMallPopupByPlanner>());
    case PlannerActionType::ShowEndlessOffersPopup:
      return create(std::type_identity<ShowEndlessOffersActionByPlanner>());
  }
  CoreLogger::LogError("ActionPlannerStrategiesFactory", Format("Not supported {0}", type));
  return nullptr;
}

}  // namespace Tidewell
