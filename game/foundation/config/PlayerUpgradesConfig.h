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
struct PlayerUpgradesConfig {
  DECLARE_FIELDS(PlayerUpgradesConfig);
  std::unique_ptr<BaseStaticConditionData> ShowUpgradesButtonCondition;
  float DefaultMovementSpeed = 4;
  int DefaultProductsCapacity = 5;
  float DefaultBanknotePackIncome = 100;
  std::vector<PlayerUpgradeInfo> MovementSpeedUpgrades;
  std::vector<PlayerUpgradeInfo> ProductsCapacityUpgrades;
  std::vector<PlayerUpgradeInfo> BanknotePackIncomeUpgrades;

  std::string FindMistake() const;
};

}  // namespace Tidewell
