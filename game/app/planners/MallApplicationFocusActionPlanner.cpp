/*
 * Walks a configured list of actions when the application regains focus and awaits each one before
 * it looks at the next. `Activated` subscribes to the focus events and sets a flag in the shared
 * status, by which the `Begin` of a later planner subscribes on its own. Losing focus stores the
 * time, and gaining it starts `Run` unless a list is still running. `Construct` must come first,
 * since `Begin`, `Activated` and `Run` use the pointers it stores.
 */
#include "game/app/planners/MallApplicationFocusActionPlanner.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/network/InternetTime.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionsPlannerStatus.h"
#include "game/conditions/GameConditionsController.h"

namespace Tidewell {

void MallApplicationFocusActionPlanner::Construct(MallApplicationFocusActionPlannerConfig& plannerConfig,
                                                  GameConditionsController& gameConditionsController,
                                                  ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                                                  IMonoFacade& monoFacade, ActionsPlannerStatus& actionsPlannerStatus) {
  _plannerConfig = &plannerConfig;
  _gameConditionsController = &gameConditionsController;
  _actionPlannerStrategiesFactory = &actionPlannerStrategiesFactory;
  _monoFacade = &monoFacade;
  _actionsPlannerStatus = &actionsPlannerStatus;
}

void MallApplicationFocusActionPlanner::Begin() {
  if (_actionsPlannerStatus->IsActivatedFocusActionPlanner) Activated();
}

void MallApplicationFocusActionPlanner::Activated() {
  _actionsPlannerStatus->IsActivatedFocusActionPlanner = true;
  _focusSubscription = _monoFacade->OnEventFired().Subscribe([this](MonoEventType event) {
    if (event == MonoEventType::FocusLost) _timeLostFocus = InternetTime::UtcNow();
    if (event == MonoEventType::FocusGain && !_isRunningAction) Run().Forget();
  });
}

void MallApplicationFocusActionPlanner::Dispose() {
  _lifecycleCts.Cancel();
  _focusSubscription.Dispose();
}

Task<> MallApplicationFocusActionPlanner::Run() {
  _isRunningAction = true;
  // Clears the flag on every way out, including the early return on cancellation; if it stayed
  // set, later focus gains would be ignored.
  const ScopeExit ended([this] { _isRunningAction = false; });
  for (const MallApplicationFocusActionInfo& info : _plannerConfig->OrderActionInfos) {
    if (!info.IsEnable()) continue;
    // An entry with 5 is skipped after an absence of 4.5 minutes and accepted from 5 minutes on.
    if ((InternetTime::UtcNow() - _timeLostFocus).TotalMinutes() < info.TimeOffApplicationToActivate()) continue;
    if (!info.IsIgnoreCondition() &&
        (!info.Condition() || !_gameConditionsController->ObserveCondition(*info.Condition())))
      continue;
    const auto action = _actionPlannerStrategiesFactory->CreateAction(info.ActionType());
    if (!action) continue;
    co_await WasCancelled(action->ExecuteAsync(_lifecycleCts));
    // `WasCancelled` lets a cancelled action return normally, so without this check the next entry
    // would be tried after disposal.
    if (_lifecycleCts.IsCancelled()) co_return;
  }
}

}  // namespace Tidewell
