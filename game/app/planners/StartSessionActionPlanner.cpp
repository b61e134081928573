/*
 * Runs a configured list of actions in order, at most once for each shared status object. Begin
 * claims the run through a flag in the status and starts Run without waiting for it; Dispose
 * cancels the source that Run passes to the actions.
 */
#include "game/app/planners/StartSessionActionPlanner.h"

#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionsPlannerStatus.h"
#include "game/conditions/GameConditionsController.h"

namespace Tidewell {

void StartSessionActionPlanner::Construct(StartSessionActionPlannerConfig& plannerConfig,
                                          ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                                          ActionsPlannerStatus& actionsPlannerStatus,
                                          GameConditionsController& gameConditionsController) {
  _plannerConfig = &plannerConfig;
  _actionPlannerStrategiesFactory = &actionPlannerStrategiesFactory;
  _actionsPlannerStatus = &actionsPlannerStatus;
  _gameConditionsController = &gameConditionsController;
}

void StartSessionActionPlanner::Begin() {
  // The flag is set before Run starts, so a second Begin does nothing even while the first run is
  // in progress.
  if (!std::exchange(_actionsPlannerStatus->IsExecutedStartSessionActionPlanner, true)) Run().Forget();
}

Task<> StartSessionActionPlanner::Run() {
  for (const StartSessionActionInfo& info : _plannerConfig->OrderActionInfos) {
    if (!info.IsEnable()) continue;
    // An action without a condition runs only if it ignores conditions; the null test must stay
    // ahead of the dereference.
    if (!info.IsIgnoreCondition() &&
        (!info.Condition() || !_gameConditionsController->ObserveCondition(*info.Condition())))
      continue;
    const auto action = _actionPlannerStrategiesFactory->CreateAction(info.ActionType());
    if (!action) continue;
    co_await WasCancelled(action->ExecuteAsync(_lifecycleCts));
    // SceneSwitchActionPlanner reads this time for its minimum interval, so an action run here
    // also delays its repetition there.
    _actionsPlannerStatus->SetExecutionTimeInGameSeconds(action->TypePlannerAction(), Time::Now());
    if (_lifecycleCts.IsCancelled()) co_return;
  }
}

}  // namespace Tidewell
