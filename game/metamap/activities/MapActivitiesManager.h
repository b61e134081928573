#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Tidewell {

class ActivitiesProfile;
class CurrencyStorage;
class GameConditionsController;
struct IMapConcreteActivityStrategy;
struct MapActivitiesConfig;
class MapActivitiesTimer;

// Runs map activities one at a time. It resumes a saved one, or starts the first after a delay, or, if none is possible
// yet, as soon as one becomes possible. Disposing leaves an open activity in the save, without its reward.
class MapActivitiesManager : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(const MapActivitiesConfig& config, MapActivitiesTimer& timer, ActivitiesProfile& profile,
                 GameConditionsController& conditionsController, CurrencyStorage& currencyStorage);
  void Begin() override;
  void Dispose() override;

 private:
  std::vector<IMapConcreteActivityStrategy*> PossibleStrategies() const;
  void StartWhenPossible();
  void StartAfter(float seconds);
  Task<> StartActivity();
  Task<> ScheduleNextAfter(Task<> activity);

  const MapActivitiesConfig* _config = nullptr;
  MapActivitiesTimer* _timer = nullptr;
  ActivitiesProfile* _profile = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  std::vector<Ref<IMapConcreteActivityStrategy>> _strategies;
  CancellationSource _lifecycleCts;
  Subscription _timerDisposable;
  Subscriptions _activityAvailabilityDisposable;
};

}  // namespace Tidewell
