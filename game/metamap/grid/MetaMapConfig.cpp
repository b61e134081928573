#include "game/metamap/grid/MetaMapConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void HexCostsConfigData::HexTypeCostData::DescribeFields(FieldList<HexTypeCostData>& f) {
  FIELD(HexType).Name("_hexType").Required();
  FIELD(BaseCost).Name("_baseCost").Range(0, 1e6).Tip("Coins");
}

void HexCostsConfigData::DescribeFields(FieldList<HexCostsConfigData>& f) { FIELD(_baseHexCosts); }

bool HexCostsConfigData::HasBaseHexCost(HexType hexType) const {
  return std::ranges::count(_baseHexCosts, hexType, &HexTypeCostData::HexType) > 0;
}

int HexCostsConfigData::GetBaseHexCost(HexType hexType) const {
  const auto found = std::ranges::find(_baseHexCosts, hexType, &HexTypeCostData::HexType);
  if (found != _baseHexCosts.end()) return found->BaseCost;
  CoreLogger::LogError("HexCostsConfigData", Format("Cannot get base cost for hex type: {0}", hexType));
  return 0;
}

void HexAreaCostsConfigData::DescribeFields(FieldList<HexAreaCostsConfigData>& f) {
  FIELD(_hexBuyCostCoefficient).Range(0, 1000);
  FIELD(_hexRepairCostCoefficient).Range(0, 1000);
}

void HexRegionCostsConfigData::DescribeFields(FieldList<HexRegionCostsConfigData>& f) { FIELD(_hexAreasCoefficients); }

void HexClusterCostsConfigData::DescribeFields(FieldList<HexClusterCostsConfigData>& f) {
  FIELD(_hexRegionsCostCoefficients);
}

void MetaMapConfig::DescribeFields(FieldList<MetaMapConfig>& f) {
  FIELD(_currentActiveClusterNumber).Range(1, 1000);
  FIELD(_currentActiveRegionNumber).Range(1, 1000);
  FIELD(_currentActiveAreaNumber).Range(1, 1000);
  FIELD(_initialCurrencyToCollectFromMallHex)
      .Former("_initialCoinsToCollectFromMallHex")
      .Range(0, 1e6)
      .Tip("waits on the first mall hex at the first visit");
  FIELD(_initialCurrencyTypeToCollectFromHex);
  FIELD(_baseHexCosts);
  FIELD(_hexClustersCostCoefficients);
}

}  // namespace Tidewell
