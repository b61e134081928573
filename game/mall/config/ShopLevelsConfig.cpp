#include "game/mall/config/ShopLevelsConfig.h"

namespace Tidewell {

void CoefficientByShopOrder::DescribeFields(FieldList<CoefficientByShopOrder>& f) {
  FIELD(_shopOrder);
  FIELD(_coefficient).NonNegative();
}

void ShopLevelInfo::DescribeFields(FieldList<ShopLevelInfo>& f) {
  FIELD(_upgradeCostCoefficient).NonNegative();
  FIELD(_incomeBuffPercentAdd).Range(0, 100).Tip("percent; added to that of the earlier levels");
}

void ShopLevelsRange::DescribeFields(FieldList<ShopLevelsRange>& f) {
  FIELD(_managerLevelCondition);
  FIELD(_rangeCoefficientsByShopOrder);
  FIELD(_levels);
}

void ShopLevelsConfig::DescribeFields(FieldList<ShopLevelsConfig>& f) {
  FIELD(_baseShopLevelUpgradeCost).Range(0, 2e9);
  FIELD(_levelsRanges);
}

float ShopLevelsRange::GetRangeCoefficientByShopOrder(BuyShopZoneId shopOrder) const {
  for (const CoefficientByShopOrder& entry : _rangeCoefficientsByShopOrder) {
    if (entry.ShopOrder() == shopOrder) return entry.Coefficient();
  }
  Log::Error(Format("Cannot find range coefficient for shop order {0}", shopOrder));
  return 0;
}

}  // namespace Tidewell
