#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// The level of a shop or of the warehouse, as views show it. Levels are grouped into ranges; the last level of a range
// is its key level. Level numbers start at 1.
struct ShopLevelsRangeStateInfo {
  int UpgradeCost = 0;  // of the next level; 0 at the maximum
  int CurrentIncomeBuffPercent = 0;
  int NextIncomeBuffPercentAdd = 0;
  int KeyLevelIncomeBuffPercentAdd = 0;
  int CurrentRangeIndex = 0;  // the number of ranges at the maximum, where the last range is shown
  int CurrentRangeMinLevel = 1;
  int CurrentRangeMaxLevel = 1;
  int CurrentRangeLevelNumber = 1;
  float CurrentRangeProgress = 0;  // 0 to 1
  bool IsKeyLevelNext = false;
  std::string ConditionDescription;  // of the manager level; empty unless the range's first level is next
  bool IsMaxLevelReached = false;
};

struct IShopLevelStateProvider {
  virtual ~IShopLevelStateProvider() = default;
  virtual const ShopLevelsRangeStateInfo& State() const = 0;
  virtual const Property<bool>& CanUpgrade() const = 0;
  // False while the manager's level holds the next level back.
  virtual bool UpgradeConditionCompleted() const = 0;
  // Sets `neededType` to the currency in which levels are paid.
  virtual bool IsEnoughCurrency(ConsumableCurrencyTypes& neededType) const = 0;
};

struct IShopLevelUpgrader : IShopLevelStateProvider {
  // Logs an error and changes nothing unless CanUpgrade.
  virtual void UpgradeToNextLevel() = 0;
};

}  // namespace Tidewell
