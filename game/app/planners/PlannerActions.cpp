#include "game/app/planners/PlannerActions.h"

#include "framework/ui/PanelLoader.h"
#include "game/app/planners/MallApplicationFocusActionPlanner.h"
#include "game/conditions/goals/GameGoalsController.h"
#include "game/conditions/goals/GoalsPopup.h"
#include "game/mall/progression/OfflineMallIncome.h"
#include "game/store/common/OfferManagers.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"

namespace Tidewell {

void ShowerOfflineIncomePopupActionByPlanner::Construct(OfflineMallIncomeCounter& counter,
                                                        PanelLoader<OfflineMallIncomePopup>& popupLoader) {
  _counter = &counter;
  _popupLoader = &popupLoader;
}
Task<> ShowerOfflineIncomePopupActionByPlanner::ExecuteAsync(CancellationToken) {
  if (!_counter->HasOfflineIncomeCurrency()) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  popup->Setup(*_counter);
  co_await popup->ShowAndWaitForResult();
}

Task<> ShowerOffersPopupActionByPlanner::ExecuteAsync(CancellationToken) {
  co_await _scheduler->TryShowOfferPopupAndWaitForCloseOfferAsync();
}

Task<> ShowerMonthCardPopupActionByPlanner::ExecuteAsync(CancellationToken) {
  if (!_manager->State().RxIsPurchased()) co_await _manager->TryShowMonthlyCardPopupAndWaitHideAsync();
}

Task<> RunTrackingPlayerOfflineIncomeActivityActionByPlaner::ExecuteAsync(CancellationToken token) {
  if (!token.IsCancelled()) _activity->StartTrackingActivity();
  return {};
}

Task<> ActivateMallApplicationFocusActionByPlaner::ExecuteAsync(CancellationToken token) {
  if (!token.IsCancelled()) _planner->Activated();
  return {};
}

void ShowNextMallPopupByPlanner::Construct(GameGoalsController& goalsController,
                                           PanelLoader<GoalsPopup>& goalsPopupLoader) {
  _goalsController = &goalsController;
  _goalsPopupLoader = &goalsPopupLoader;
}
Task<> ShowNextMallPopupByPlanner::ExecuteAsync(CancellationToken) {
  if (!_goalsController->IsFullCompleted()) co_return;
  const auto popup = co_await _goalsPopupLoader->LoadPanel();
  co_await popup->ShowAndWaitForHideAsync();
}

Task<> ShowEndlessOffersActionByPlanner::ExecuteAsync(CancellationToken) {
  return _manager->TryShowOfferPopupAndWaitHideAsync();
}

}  // namespace Tidewell
