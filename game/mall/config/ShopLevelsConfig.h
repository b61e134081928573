/*
 * Describes shop levels in ranges, each with a manager level condition, its levels and a
 * coefficient for each plot. That coefficient comes from the range's own list or else from the
 * shared PlotCoefficients.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/config/PlotCoefficients.h"

namespace Tidewell {

struct ShopLevelInfo {
  FIELDS(ShopLevelInfo) {
    CONFIG_FIELD(UpgradeCostCoefficient).NonNegative();
    CONFIG_FIELD(IncomeBuffPercentAdd).Range(0, 100).Tip("percent; added to that of the earlier levels");
  }
  float UpgradeCostCoefficient = 0;
  // By the tip above, levels with 10, 5 and 5 add up to 20 percent at the third.
  int IncomeBuffPercentAdd = 0;
};

struct ShopLevelsRange {
  // The manager level that unlocks the range.
  using ManagerLevel = ManagerLevelDynamicConditionData::Serializable;
  FIELDS(ShopLevelsRange) {
    CONFIG_FIELD(ManagerLevelCondition);
    CONFIG_FIELD(RangeCoefficientsByShopOrder);
    CONFIG_FIELD(PlotCoefficients);
    CONFIG_FIELD(Levels);
  }
  ManagerLevel ManagerLevelCondition;
  std::vector<CoefficientByShopOrder> RangeCoefficientsByShopOrder;
  // Dereferenced whenever the range's own list lacks the plot, so it must be set unless that list
  // covers the plots asked for.
  ConfigRef<Tidewell::PlotCoefficients> PlotCoefficients;
  std::vector<ShopLevelInfo> Levels;

  // Logs an error and returns 0 if there is none.
  float GetRangeCoefficientByShopOrder(BuyShopZoneId shopOrder) const;
};

struct ShopLevelsConfig {
  FIELDS(ShopLevelsConfig) {
    CONFIG_FIELD(BaseShopLevelUpgradeCost).Range(0, 2e9);
    CONFIG_FIELD(LevelsRanges);
  }
  int BaseShopLevelUpgradeCost = 0;
  std::vector<ShopLevelsRange> LevelsRanges;
};

}  // namespace Tidewell
