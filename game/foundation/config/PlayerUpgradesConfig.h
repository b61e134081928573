#pragma once
#include "game/Game.h"
#include "game/conditions/BaseStaticConditionData.h"

namespace Tidewell {

// One step of an upgrade: the value it brings, not what it adds.
class PlayerUpgradeInfo {
 public:
  FIELDS(PlayerUpgradeInfo) {
    FIELD(_upgradeValue).Tip("a speed, a capacity, or a bonus in percent");
    FIELD(_price).Range(0, 2e9);
    FIELD(_rewardsCount).Range(1, 100).Tip("advertisements that buy it, too");
  }
  float UpgradeValue() const { return _upgradeValue; }
  int Price() const { return _price; }
  int RewardsCount() const { return _rewardsCount; }

 private:
  float _upgradeValue = 0;
  int _price = 0;
  int _rewardsCount = 1;
};

// What the player is able to do at first, and after each upgrade.
class PlayerUpgradesConfig {
 public:
  FIELDS(PlayerUpgradesConfig) {
    FIELD(_showUpgradesButtonCondition);
    FIELD(_defaultMovementSpeed).Range(0.1, 20).Tip("units a second");
    FIELD(_defaultProductsCapacity).Range(1, 100);
    FIELD(_defaultBanknotePackIncome).Range(1, 1e6).Tip("money in one pack of a pile");
    FIELD(_movementSpeedUpgrades);
    FIELD(_productsCapacityUpgrades);
    FIELD(_banknotePackIncomeUpgrades);
    f.Check(&PlayerUpgradesConfig::FindMistake);
  }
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
