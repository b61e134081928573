/*
 * Schedules the mall's activities as a loop. A timer, or a condition that comes true, leads to
 * StartActivity, which draws a strategy and hands its task to RunToEnd; that arms the next timer
 * once the task has finished. Since nothing else is armed while a task runs, two activities do not
 * overlap. Begin enters the loop, either with a saved activity or with the first delay, and
 * Dispose leaves it.
 */
#include "game/mall/activities/UniqueActivitiesManager.h"

#include "engine/core/Random.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/PickByWeight.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/activities/AngerVisitorStrategy.h"
#include "game/mall/activities/BrokenShopObjectStrategy.h"
#include "game/mall/activities/ThiefStrategy.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/activities/VipClientStrategy.h"
#include "game/mall/activities/WorkersStrikeStrategy.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/LevelDecorator.h"

namespace Tidewell {

void UniqueActivitiesManager::Construct(Container& container, InGameTimer& inGameTimer,
                                        OldMallConfigsProviderService& mallConfigsProvider) {
  _container = &container;
  _inGameTimer = &inGameTimer;
  // Points at the provider's own config, which must stay in place for as long as the manager uses
  // it.
  _config = &mallConfigsProvider.ActivitiesConfig();
}

void UniqueActivitiesManager::Begin() {
  CreateActivitiesControllers();
  // A saved activity resumes at once, without the session delay. If several are saved, the first
  // in creation order is taken, and the return keeps a timer from being armed beside it.
  for (const auto& strategy : _activityStrategies)
    if (strategy->IsSavedAtLastSession()) return RunToEnd(strategy->Type(), strategy->LoadActivity()).Forget();

  if (IsAnyActivityPossible())
    StartActivityAfter(_config->SecondsFromSessionStart);
  else
    WaitForAnyActivity();
}

void UniqueActivitiesManager::Dispose() {
  // Set before the strategies are disposed, because that can end the running task, and RunToEnd
  // must then neither arm a timer nor publish.
  _isDisposed = true;
  _obsActivitySuccessfullyCompleted.Dispose();
  // The list is emptied first, so a lookup made while the strategies are being disposed finds
  // none.
  for (const auto& strategy : std::exchange(_activityStrategies, {})) strategy->Dispose();
  _anyActivityAvailabilityDisposable.Dispose();
  _timerDisposable.Dispose();
}

IConcreteActivityStrategy* UniqueActivitiesManager::TryGetActiveActivityStrategy() const {
  for (const auto& strategy : _activityStrategies)
    if (strategy->TriggerActivityPoint()) return strategy.Get();
  return nullptr;
}

void UniqueActivitiesManager::CreateActivitiesControllers() {
  _activityStrategies = {_container->Create<VipClientStrategy>(), _container->Create<AngerVisitorStrategy>(),
                         _container->Create<BrokenShopObjectStrategy>(), _container->Create<WorkersStrikeStrategy>(),
                         _container->Create<ThiefStrategy>()};
  for (const auto& strategy : _activityStrategies) strategy->Initialize();
}

// Ignores weights, so it can be true although StartActivity then finds no candidate.
bool UniqueActivitiesManager::IsAnyActivityPossible() const {
  return std::ranges::any_of(_activityStrategies, [](const auto& one) { return one->IsActivityPossible().Get(); });
}

void UniqueActivitiesManager::WaitForAnyActivity() {
  for (const auto& strategy : _activityStrategies) {
    _anyActivityAvailabilityDisposable += WhenTrue(strategy->IsActivityPossible(), [this] {
      // The first condition to come true drops the other subscriptions, so one draw follows. This
      // has to precede StartActivity, which may come back here and add new ones that a later Clear
      // would remove.
      _anyActivityAvailabilityDisposable.Clear();
      StartActivity();
    });
  }
}

void UniqueActivitiesManager::StartActivityAfter(float seconds) {
  _timerDisposable = _inGameTimer->StartTimer(seconds, [this] {
    // Released before StartActivity, which may store the next timer in the same member.
    _timerDisposable.Dispose();
    StartActivity();
  });
}

void UniqueActivitiesManager::StartActivity() {
  // Conditions may have changed while the timer ran.
  if (!IsAnyActivityPossible()) return WaitForAnyActivity();

  const auto weightOf = [this](const IConcreteActivityStrategy* one) { return _config->GetWeightByType(one->Type()); };
  std::vector<IConcreteActivityStrategy*> candidates;
  for (const auto& strategy : _activityStrategies)
    if (strategy->IsActivityPossible() && weightOf(strategy.Get()) > 0) candidates.push_back(strategy.Get());
  if (IConcreteActivityStrategy* chosen = PickByWeight(candidates, weightOf, Random::Value()))
    return RunToEnd(chosen->Type(), chosen->StartActivity()).Forget();

  // Warns once per manager, then tries again after the usual pause. Waiting on the conditions
  // would not help, as one of them already holds.
  if (!std::exchange(_hasReportedMissingWeights, true))
    Log::Warning("UniqueActivitiesManager: no possible activity has a weight above 0");
  StartActivityAfter(_config->SecondsBetweenActivities);
}

Task<> UniqueActivitiesManager::RunToEnd(ActivityTypes type, Task<UniqueActivityFinishedResult> activity) {
  const UniqueActivityFinishedResult result = co_await std::move(activity);
  if (_isDisposed) co_return;  // a disposed thief activity is not cancelled, but fails
  // Follows a failure as well as a success. It comes before Send, so that if a subscriber disposes
  // the manager, the timer already exists and is dropped with it.
  StartActivityAfter(_config->SecondsBetweenActivities);
  if (result == UniqueActivityFinishedResult::Success) _obsActivitySuccessfullyCompleted.Send(type);
}

}  // namespace Tidewell
