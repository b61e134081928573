/*
 * Runs a configured list of actions each time a farm module begins right after a map module.
 * Initialize subscribes to the module history, so Construct must have stored it first; each
 * beginning module updates the remembered module type, and the change from map to farm starts Run.
 * Run takes the actions in order, one at a time, and records their execution times in the shared
 * status, where the next run reads them to keep the minimum interval.
 */
#include "game/app/planners/SceneSwitchActionPlanner.h"

#include "framework/core/app/ModuleHistory.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionsPlannerStatus.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void SceneSwitchActionPlanner::Construct(ModuleHistory& moduleHistory, SceneSwitchActionPlannerConfig& plannerConfig,
                                         ActionPlannerStrategiesFactory& actionPlannerStrategiesFactory,
                                         ActionsPlannerStatus& actionsPlannerStatus) {
  _moduleHistory = &moduleHistory;
  _plannerConfig = &plannerConfig;
  _actionPlannerStrategiesFactory = &actionPlannerStrategiesFactory;
  _actionsPlannerStatus = &actionsPlannerStatus;
}

void SceneSwitchActionPlanner::Initialize() {
  _moduleBegan = _moduleHistory->OnModuleBegan().Subscribe([this](Container* module) { OnModuleBegan(*module); });
}

void SceneSwitchActionPlanner::Dispose() {
  _moduleBegan.Dispose();
  _lifecycleCts.Cancel();
}

void SceneSwitchActionPlanner::OnModuleBegan(Container& module) {
  const bool isFarm = module.TryGet<GameplayToken>() != nullptr;
  // A module without a GameplayToken counts as the map. The first module finds None as the
  // previous type, so a program that starts in the farm runs nothing here.
  const ModuleType previous = std::exchange(_currentModuleType, isFarm ? ModuleType::Mall : ModuleType::Map);
  if (isFarm && previous == ModuleType::Map)
    Run(&module.Get<GameConditionsController>(), module.Get<CancellationToken>()).Forget();
}

Task<> SceneSwitchActionPlanner::Run(GameConditionsController* conditions, CancellationToken moduleToken) {
  constexpr double SecondsInMinute = 60;
  // Cancelled by whichever comes first, Dispose or the end of the module.
  const CancellationSource both(_lifecycleCts, moduleToken);
  co_await NextFrame(both);
  for (const SceneSwitchActionInfo& info : _plannerConfig->OrderActionInfos) {
    if (!info.IsEnable() || !info.Condition() || !conditions->ObserveCondition(*info.Condition())) continue;
    const double last = _actionsPlannerStatus->GetExecutionLastTimeInGameSeconds(info.ActionType());
    // With an interval of 5 minutes, an execution 120 seconds ago gives 5 > 2 and the action is
    // skipped; after 300 seconds 5 > 5 is false and it runs.
    if (info.DurationBetweenExecutionActionInMinutes() > (Time::Now() - last) / SecondsInMinute) continue;

    const auto action = _actionPlannerStrategiesFactory->CreateAction(info.ActionType());
    if (!action) continue;
    // A cancellation does not leave Run as an exception, so the time is recorded for an
    // interrupted action too, and only then does the loop end.
    co_await WasCancelled(action->ExecuteAsync(both));
    _actionsPlannerStatus->SetExecutionTimeInGameSeconds(action->TypePlannerAction(), Time::Now());
    if (both.IsCancelled()) co_return;
  }
}

}  // namespace Tidewell
