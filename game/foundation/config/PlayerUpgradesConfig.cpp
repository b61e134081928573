#include "game/foundation/config/PlayerUpgradesConfig.h"

namespace Tidewell {

std::string PlayerUpgradesConfig::FindMistake() const {
  auto rises = [](const std::vector<PlayerUpgradeInfo>& upgrades, float from, float (*effect)(float)) {
    return std::all_of(upgrades.begin(), upgrades.end(), [&](const PlayerUpgradeInfo& upgrade) {
      const float value = effect(upgrade.UpgradeValue());
      return value > std::exchange(from, value);
    });
  };
  const auto asItIs = [](float value) { return value; };
  const auto whole = [](float value) { return std::trunc(value); };  // nobody carries half a thing
  if (!rises(_movementSpeedUpgrades, _defaultMovementSpeed, asItIs)) return "an upgrade makes the player no faster";
  if (!rises(_productsCapacityUpgrades, static_cast<float>(_defaultProductsCapacity), whole)) {
    return "an upgrade lets the player carry no more";
  }
  if (!rises(_banknotePackIncomeUpgrades, 0, asItIs)) return "an upgrade brings no more money";
  return {};
}

}  // namespace Tidewell
