/*
 * Checks the player's upgrade lists and returns the first mistake as text, or an empty string if
 * there is none.
 */
#include "game/foundation/PlayerUpgradesConfig.h"

namespace Tidewell {

std::string PlayerUpgradesConfig::FindMistake() const {
  auto rises = [](const std::vector<PlayerUpgradeInfo>& upgrades, float from) {
    return std::all_of(upgrades.begin(), upgrades.end(), [&](const PlayerUpgradeInfo& upgrade) {
      // Compares with the step before and then remembers this one. From 5, steps of 6 and 8 pass,
      // but 6 and 6 fail, as 6 is not above 6. An empty list passes.
      return upgrade.UpgradeValue() > std::exchange(from, upgrade.UpgradeValue());
    });
  };
  if (!rises(_movementSpeedUpgrades, _defaultMovementSpeed)) return "an upgrade makes the player no faster";
  if (!rises(_productsCapacityUpgrades, static_cast<float>(_defaultProductsCapacity))) {
    return "an upgrade lets the player carry no more";
  }
  if (!rises(_banknotePackIncomeUpgrades, 0)) return "an upgrade brings no more money";
  return {};
}

}  // namespace Tidewell
