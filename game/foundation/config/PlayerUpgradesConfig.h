#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// One upgrade level. UpgradeValue is the resulting value, not an increment.
struct PlayerUpgradeInfo {
  FIELDS(PlayerUpgradeInfo) {
    CONFIG_FIELD(UpgradeValue).Range(0, 1e6).Tip("a speed, a capacity, or a bonus in percent");
    CONFIG_FIELD(Price).Range(0, 2e9);
    CONFIG_FIELD(RewardsCount).Range(1, 100).Tip("number of rewarded ads that pay for it instead");
  }
  float UpgradeValue = 0;
  int Price = 0;
  int RewardsCount = 1;
};

// The player's base stats and their upgrade levels.
class PlayerUpgradesConfig {
 public:
  FIELDS(PlayerUpgradesConfig);
  const BaseStaticConditionData* ShowUpgradesButtonCondition() const { return _showUpgradesButtonCondition.get(); }
  float DefaultMovementSpeed() const { return _defaultMovementSpeed; }
  int DefaultProductsCapacity() const { return _defaultProductsCapacity; }
  float DefaultBanknotePackIncome() const { return _defaultBanknotePackIncome; }
  const std::vector<PlayerUpgradeInfo>& MovementSpeedUpgrades() const { return _movementSpeedUpgrades; }
  const std::vector<PlayerUpgradeInfo>& ProductsCapacityUpgrades() const { return _productsCapacityUpgrades; }
  const std::vector<PlayerUpgradeInfo>& BanknotePackIncomeUpgrades() const { return _banknotePackIncomeUpgrades; }

 private:
  std::string FindMistake() const;

  std::unique_ptr<BaseStaticConditionData> _showUpgradesButtonCondition;
  float _defaultMovementSpeed = 4;
  int _defaultProductsCapacity = 5;
  float _defaultBanknotePackIncome = 100;
  std::vector<PlayerUpgradeInfo> _movementSpeedUpgrades;
  std::vector<PlayerUpgradeInfo> _productsCapacityUpgrades;
  std::vector<PlayerUpgradeInfo> _banknotePackIncomeUpgrades;
};

}  // namespace Tidewell
