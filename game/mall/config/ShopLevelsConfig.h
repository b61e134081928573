#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

class CoefficientByShopOrder {
 public:
  FIELDS(CoefficientByShopOrder);
  BuyShopZoneId ShopOrder() const { return _shopOrder; }
  float Coefficient() const { return _coefficient; }

 private:
  BuyShopZoneId _shopOrder = BuyShopZoneId::None;
  float _coefficient = 0;
};

class ShopLevelInfo {
 public:
  FIELDS(ShopLevelInfo);
  float UpgradeCostCoefficient() const { return _upgradeCostCoefficient; }
  int IncomeBuffPercentAdd() const { return _incomeBuffPercentAdd; }

 private:
  float _upgradeCostCoefficient = 0;
  int _incomeBuffPercentAdd = 0;
};

class ShopLevelsRange {
 public:
  // The manager level that unlocks the range.
  using ManagerLevel = ManagerLevelDynamicConditionData::Serializable;
  FIELDS(ShopLevelsRange);
  const ManagerLevel& ManagerLevelCondition() const { return _managerLevelCondition; }
  const std::vector<ShopLevelInfo>& Levels() const { return _levels; }
  // Logs an error and returns 0 if there is none.
  float GetRangeCoefficientByShopOrder(BuyShopZoneId shopOrder) const;

 private:
  ManagerLevel _managerLevelCondition;
  std::vector<CoefficientByShopOrder> _rangeCoefficientsByShopOrder;
  std::vector<ShopLevelInfo> _levels;
};

class ShopLevelsConfig {
 public:
  FIELDS(ShopLevelsConfig);
  int BaseShopLevelUpgradeCost() const { return _baseShopLevelUpgradeCost; }
  const std::vector<ShopLevelsRange>& LevelsRanges() const { return _levelsRanges; }

 private:
  int _baseShopLevelUpgradeCost = 0;
  std::vector<ShopLevelsRange> _levelsRanges;
};

}  // namespace Tidewell
