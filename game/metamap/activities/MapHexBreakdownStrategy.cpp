/*
 * Runs a breakdown purely through the saved record, without touching a hex. Starting writes the
 * kind into the record, and the task then sleeps until someone empties it. Loading takes the same
 * path, so a resumed breakdown pays the same reward as a new one.
 */
#include "game/metamap/activities/MapHexBreakdownStrategy.h"

#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/ids/HexType.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/metamap/activities/MapActivitiesConfig.h"

namespace Tidewell {

MapHexBreakdownStrategy::MapHexBreakdownStrategy(const MapHexBreakdownConfigModel& config, ActivitiesProfile& profile,
                                                 GameConditionsController& conditionsController,
                                                 CurrencyStorage& currencyStorage)
    : _config(config),
      _breakdownProfileData(profile.HexBreakdownProfileData),
      _currencyStorage(currencyStorage),
      _activateCondition(conditionsController.GetCondition(config.ActivateCondition)) {}

int MapHexBreakdownStrategy::ActivityWeight() const { return _config.ActivityWeight; }

bool MapHexBreakdownStrategy::CanLoadActivity() const {
  return _breakdownProfileData.IsValidForActivityLoad(_config.BreakHexType);
}

// Returned as a live property, so the manager can both read it and subscribe to its changes.
const Property<bool>& MapHexBreakdownStrategy::IsActivityPossible() const { return _activateCondition->IsCompleted(); }

Task<> MapHexBreakdownStrategy::StartActivity(CancellationToken token) {
  _breakdownProfileData.HexType = _config.BreakHexType;
  // An empty kind means that the breakdown is over. Cancellation throws from this wait, so the
  // reward below is skipped.
  co_await _breakdownProfileData.HexType.WaitFor(std::optional<HexType>(), token);
  _currencyStorage.AddCurrency(_config.RewardCurrencyType, _config.RewardAmount, {"broken_hex", ""});
}

}  // namespace Tidewell
