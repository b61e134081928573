/*
 * Describes the player's base stats and upgrade lists, and checks that each upgrade improves on
 * the level before it. The check reports the first mistake it finds as text, or an empty string.
 */
#include "game/foundation/config/PlayerUpgradesConfig.h"

namespace Tidewell {

void PlayerUpgradesConfig::DescribeFields(FieldList<PlayerUpgradesConfig>& f) {
  CONFIG_FIELD(ShowUpgradesButtonCondition);
  CONFIG_FIELD(DefaultMovementSpeed).Range(0.1, 20).Tip("units a second");
  CONFIG_FIELD(DefaultProductsCapacity).Range(1, 100);
  CONFIG_FIELD(DefaultBanknotePackIncome).Range(1, 1e6).Tip("money in one pack of a pile");
  CONFIG_FIELD(MovementSpeedUpgrades);
  CONFIG_FIELD(ProductsCapacityUpgrades);
  CONFIG_FIELD(BanknotePackIncomeUpgrades);
  f.Check(&PlayerUpgradesConfig::FindMistake);
}

std::string PlayerUpgradesConfig::FindMistake() const {
  // Walks one list with `from` as the value to beat. Each step compares and then stores the new
  // value, so speeds 5, 6, 6 from a base of 4 fail at the third. An empty list passes.
  auto rises = [](const std::vector<PlayerUpgradeInfo>& upgrades, float from, float (*effect)(float)) {
    return std::all_of(upgrades.begin(), upgrades.end(), [&](const PlayerUpgradeInfo& upgrade) {
      const float value = effect(upgrade.UpgradeValue);
      return value > std::exchange(from, value);
    });
  };
  const auto asItIs = [](float value) { return value; };
  // With a capacity of 5, upgrades to 6 and 6.5 both count as 6, so the second is a mistake.
  const auto whole = [](float value) { return std::trunc(value); };  // capacity is an integer
  if (!rises(MovementSpeedUpgrades, DefaultMovementSpeed, asItIs)) return "an upgrade makes the player no faster";
  if (!rises(ProductsCapacityUpgrades, static_cast<float>(DefaultProductsCapacity), whole)) {
    return "an upgrade lets the player carry no more";
  }
  // These values are bonuses in percent, so they start from 0 and not from
  // DefaultBanknotePackIncome.
  if (!rises(BanknotePackIncomeUpgrades, 0, asItIs)) return "an upgrade brings no more money";
  return {};
}

}  // namespace Tidewell
