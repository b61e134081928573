#include "game/foundation/config/PlayerUpgradesConfig.h"

namespace Tidewell {

void PlayerUpgradesConfig::DescribeFields(FieldList<PlayerUpgradesConfig>& f) {
  FIELD(_showUpgradesButtonCondition);
  FIELD(_defaultMovementSpeed).Range(0.1, 20).Tip("units a second");
  FIELD(_defaultProductsCapacity).Range(1, 100);
  FIELD(_defaultBanknotePackIncome).Range(1, 1e6).Tip("money in one pack of a pile");
  FIELD(_movementSpeedUpgrades);
  FIELD(_productsCapacityUpgrades);
  FIELD(_banknotePackIncomeUpgrades);
  f.Check(&PlayerUpgradesConfig::FindMistake);
}

std::string PlayerUpgradesConfig::FindMistake() const {
  auto rises = [](const std::vector<PlayerUpgradeInfo>& upgrades, float from, float (*effect)(float)) {
    return std::all_of(upgrades.begin(), upgrades.end(), [&](const PlayerUpgradeInfo& upgrade) {
      const float value = effect(upgrade.UpgradeValue);
      return value > std::exchange(from, value);
    });
  };
  const auto asItIs = [](float value) { return value; };
  const auto whole = [](float value) { return std::trunc(value); };  // capacity is an integer
  if (!rises(_movementSpeedUpgrades, _defaultMovementSpeed, asItIs)) return "an upgrade makes the player no faster";
  if (!rises(_productsCapacityUpgrades, static_cast<float>(_defaultProductsCapacity), whole)) {
    return "an upgrade lets the player carry no more";
  }
  if (!rises(_banknotePackIncomeUpgrades, 0, asItIs)) return "an upgrade brings no more money";
  return {};
}

}  // namespace Tidewell
