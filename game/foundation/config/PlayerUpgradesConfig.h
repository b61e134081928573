#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// One upgrade level. UpgradeValue() is the resulting value, not an increment.
class PlayerUpgradeInfo {
 public:
  FIELDS(PlayerUpgradeInfo);
  float UpgradeValue() const { return _upgradeValue; }
  int Price() const { return _price; }
  int RewardsCount() const { return _rewardsCount; }

 private:
  float _upgradeValue = 0;
  int _price = 0;
  int _rewardsCount = 1;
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
