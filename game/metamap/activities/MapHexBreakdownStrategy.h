#pragma once
#include "game/Game.h"

namespace Tidewell {

class ActivitiesProfile;
class CurrencyStorage;
class GameConditionsController;
struct IReadOnlyCondition;
struct MapHexBreakdownConfigModel;
struct MapHexBreakdownProfileData;

// One kind of random event on the map. The tasks end with the activity; cancellation throws Cancelled.
struct IMapConcreteActivityStrategy {
  virtual ~IMapConcreteActivityStrategy() = default;
  virtual int ActivityWeight() const = 0;
  // True if the save holds an unfinished activity of this strategy.
  virtual bool CanLoadActivity() const = 0;
  virtual const Property<bool>& IsActivityPossible() const = 0;
  virtual Task<> StartActivity(CancellationToken token) = 0;
  virtual Task<> LoadActivity(CancellationToken token) = 0;
};

// Marks a breakdown in the saved record, waits until the record is cleared, and pays the reward.
// MapHexBreakdownStrategyHelper observes the same record and does the breaking and repairing.
class MapHexBreakdownStrategy : public Object, public IMapConcreteActivityStrategy {
 public:
  MapHexBreakdownStrategy(const MapHexBreakdownConfigModel& config, ActivitiesProfile& profile,
                          GameConditionsController& conditionsController, CurrencyStorage& currencyStorage);

  int ActivityWeight() const override;
  bool CanLoadActivity() const override;
  const Property<bool>& IsActivityPossible() const override;
  Task<> StartActivity(CancellationToken token) override;
  Task<> LoadActivity(CancellationToken token) override { return StartActivity(std::move(token)); }

 private:
  const MapHexBreakdownConfigModel& _config;
  MapHexBreakdownProfileData& _breakdownProfileData;
  CurrencyStorage& _currencyStorage;
  const Ref<IReadOnlyCondition> _activateCondition;
};

}  // namespace Tidewell
