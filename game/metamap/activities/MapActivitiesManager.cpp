/*
 * Drives a loop of map activities through strategies built from the config. Begin() enters the
 * loop at one of three points: a saved activity, a delay from the opening of the map, or the first
 * change that makes an activity possible. From then on StartActivity() runs one strategy,
 * ScheduleNextAfter() waits for it to end, and StartAfter() counts down to the next round.
 * Construct() must come before Begin(), since the strategies take references to what it stores.
 */
#include "game/metamap/activities/MapActivitiesManager.h"

#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/util/EnumerableExtensions.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/activities/MapActivitiesTimer.h"
#include "game/metamap/activities/MapHexBreakdownStrategy.h"

namespace Tidewell {

void MapActivitiesManager::Construct(const MapActivitiesConfig& config, MapActivitiesTimer& timer,
                                     ActivitiesProfile& profile, GameConditionsController& conditionsController,
                                     CurrencyStorage& currencyStorage) {
  _config = &config;
  _timer = &timer;
  _profile = &profile;
  _conditionsController = &conditionsController;
  _currencyStorage = &currencyStorage;
}

void MapActivitiesManager::Begin() {
  for (const auto& settings : _config->HexBreakdownSettings)
    _strategies.emplace_back(
        New<MapHexBreakdownStrategy>(settings, *_profile, *_conditionsController, *_currencyStorage));
  // The first strategy with a saved activity wins, in config order, and it resumes without the
  // opening delay.
  for (const auto& strategy : _strategies)
    if (strategy->CanLoadActivity()) return ScheduleNextAfter(strategy->LoadActivity(_lifecycleCts)).Forget();
  if (PossibleStrategies().empty())
    StartWhenPossible();
  else
    StartAfter(_config->SecondsFromSessionStart);
}

void MapActivitiesManager::Dispose() {
  // Cancel before the strategies are released, because a pending activity still uses its
  // strategy's members.
  _lifecycleCts.Cancel();
  _timerDisposable.Dispose();
  _activityAvailabilityDisposable.Dispose();
  _strategies.clear();
}

std::vector<IMapConcreteActivityStrategy*> MapActivitiesManager::PossibleStrategies() const {
  std::vector<IMapConcreteActivityStrategy*> possible;
  for (const auto& strategy : _strategies)
    if (strategy->IsActivityPossible()) possible.push_back(strategy.Get());
  return possible;
}

void MapActivitiesManager::StartWhenPossible() {
  for (const auto& strategy : _strategies) {
    _activityAvailabilityDisposable += strategy->IsActivityPossible().SubscribeToChanges([this](bool isPossible) {
      if (!isPossible) return;
      // Dropping the subscriptions of all strategies at once keeps a second one from starting
      // another activity alongside this one.
      _activityAvailabilityDisposable.Clear();
      StartActivity().Forget();
    });
  }
}

void MapActivitiesManager::StartAfter(float seconds) {
  _timerDisposable = _timer->TryStartTimer(seconds).Subscribe([this] {
    // The signal is shared by successive countdowns, so each round listens for one completion and
    // then lets go.
    _timerDisposable.Dispose();
    StartActivity().Forget();
  });
}

// Fails if no activity is possible. As a task, it does so without interrupting the timer's other countdowns.
Task<> MapActivitiesManager::StartActivity() {
  // Possibility is checked when the countdown ends, not when it was set.
  const auto candidates = PossibleStrategies();
  IMapConcreteActivityStrategy* strategy =
      EnumerableExtensions::SelectWeightedRandom(candidates, &IMapConcreteActivityStrategy::ActivityWeight);
  co_await ScheduleNextAfter(strategy->StartActivity(_lifecycleCts));
}

Task<> MapActivitiesManager::ScheduleNextAfter(Task<> activity) {
  // Cancellation throws here, so no new countdown starts after Dispose().
  co_await std::move(activity);
  StartAfter(_config->SecondsBetweenActivities);
}

}  // namespace Tidewell
