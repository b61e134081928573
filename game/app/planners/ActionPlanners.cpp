/*
 * Runs the configured action lists at three moments: on return from the map, once at the start of
 * a session, and when the application regains focus. Each planner chooses the moment, while the
 * shared `RunActions` filters, creates and awaits the actions in order. `ActionsPlannerStatus`
 * connects the planners through the end times of actions and through flags that outlast a single
 * planner. Disposal cancels the lifecycle token, which ends a running list after its current
 * action.
 */
#include "game/app/planners/ActionPlanners.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/network/InternetTime.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

template <class TConfig>
Task<> ActionPlanner<TConfig>::RunActions(GameConditionsController* conditions, CancellationToken token,
                                          bool recordsTimes) {
  for (const Entry& entry : _plannerConfig->OrderActionInfos) {
    if (!entry.IsEnable || !IsDue(entry)) continue;
    // Tested only when the entry's turn comes, so an earlier action can change the outcome for a
    // later one.
    if (!entry.IsIgnoreCondition && (!entry.Condition || !conditions->ObserveCondition(*entry.Condition))) continue;
    const auto action = _actionPlannerStrategiesFactory->CreateAction(entry.ActionType);
    if (!action) continue;
    co_await WasCancelled(action->ExecuteAsync(token));
    // Stands before the token check, so an action cut short by cancellation is recorded as well.
    if (recordsTimes) _actionsPlannerStatus->SetExecutionTimeInGameSeconds(action->TypePlannerAction(), Time::Now());
    if (token.IsCancelled()) co_return;
  }
}

// ---- return from the map

void SceneSwitchActionPlanner::Initialize() {
  _moduleBegan = _moduleHistory->OnModuleBegan().Subscribe([this](Container* module) { OnModuleBegan(*module); });
}

void SceneSwitchActionPlanner::Dispose() {
  _moduleBegan.Dispose();
  Super::Dispose();
}

void SceneSwitchActionPlanner::OnModuleBegan(Container& module) {
  // The presence of `GameplayToken` marks the farm; a module without it counts as the map.
  const bool isFarm = module.TryGet<GameplayToken>() != nullptr;
  // `exchange` stores the new type and returns the old one. Map to Mall starts the list, while
  // None to Mall, the first farm of the program, and Mall to Mall do not.
  const ModuleType previous = std::exchange(_currentModuleType, isFarm ? ModuleType::Mall : ModuleType::Map);
  if (isFarm && previous == ModuleType::Map)
    Run(&module.Get<GameConditionsController>(), module.Get<CancellationToken>()).Forget();
}

Task<> SceneSwitchActionPlanner::Run(GameConditionsController* conditions, CancellationToken moduleToken) {
  // Combines both tokens, because the list must end with the planner and also with the module that
  // owns `conditions`.
  const CancellationSource both(LifecycleCts(), moduleToken);
  co_await NextFrame(both);
  co_await RunActions(conditions, both);
}

bool SceneSwitchActionPlanner::IsDue(const Entry& entry) const {
  constexpr double SecondsInMinute = 60;
  // For an action that has not run, this is one second before the status object was created. With
  // an interval of 10 minutes it is therefore first due 599 seconds after that creation.
  const double last = Status().GetExecutionLastTimeInGameSeconds(entry.ActionType);
  return (Time::Now() - last) / SecondsInMinute >= entry.DurationBetweenExecutionActionInMinutes;
}

// ---- start of the session

void StartSessionActionPlanner::Begin() {
  // The flag is set before the list runs, so a later `Begin` does not start it again even if the
  // first run was cut short.
  if (!std::exchange(Status().IsExecutedStartSessionActionPlanner, true))
    RunActions(_gameConditionsController, LifecycleCts()).Forget();
}

// ---- focus regained

void MallApplicationFocusActionPlanner::Construct(GameConditionsController& gameConditionsController,
                                                  IMonoFacade& monoFacade) {
  _gameConditionsController = &gameConditionsController;
  _monoFacade = &monoFacade;
}

void MallApplicationFocusActionPlanner::Begin() {
  if (Status().IsActivatedFocusActionPlanner) Activated();
}

void MallApplicationFocusActionPlanner::Activated() {
  Status().IsActivatedFocusActionPlanner = true;
  _focusDisposable = _monoFacade->OnEventFired().Subscribe([this](MonoEventType event) {
    if (event == MonoEventType::FocusLost) _timeLostFocus = InternetTime::UtcNow();
    if (event == MonoEventType::FocusGain && !_isRunningAction) Run().Forget();
  });
}

void MallApplicationFocusActionPlanner::Dispose() {
  Super::Dispose();
  _focusDisposable.Dispose();
}

Task<> MallApplicationFocusActionPlanner::Run() {
  _isRunningAction = true;
  const ScopeExit ended([this] { _isRunningAction = false; });
  // The false keeps these ends out of the recorded times, so an action run after an absence does
  // not postpone the same action on the next return from the map.
  co_await RunActions(_gameConditionsController, LifecycleCts(), false);
}

bool MallApplicationFocusActionPlanner::IsDue(const Entry& entry) const {
  return (InternetTime::UtcNow() - _timeLostFocus).TotalMinutes() >= entry.TimeOffApplicationToActivate;
}

}  // namespace Tidewell
