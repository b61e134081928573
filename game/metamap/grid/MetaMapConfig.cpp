/*
 * Looks up the base price of a kind of hex by scanning the configured list, and declares the
 * bounds within which the start position and starting currency are configured.
 */
#include "game/metamap/grid/MetaMapConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

bool HexCostsConfigData::HasBaseHexCost(HexType hexType) const {
  return std::ranges::count(BaseHexCosts, hexType, &HexTypeCostData::HexType) > 0;
}

// If a kind is listed twice, the first entry wins. The 0 returned for an unlisted kind looks the
// same as a configured price of 0, so ask HasBaseHexCost() where the difference matters.
int HexCostsConfigData::GetBaseHexCost(HexType hexType) const {
  const auto found = std::ranges::find(BaseHexCosts, hexType, &HexTypeCostData::HexType);
  if (found != BaseHexCosts.end()) return found->BaseCost;
  CoreLogger::LogError("HexCostsConfigData", Format("Cannot get base cost for hex type: {0}", hexType));
  return 0;
}

void MetaMapConfig::DescribeFields(FieldList<MetaMapConfig>& f) {
  CONFIG_FIELD(CurrentActiveClusterNumber).Range(1, 1000);
  CONFIG_FIELD(CurrentActiveRegionNumber).Range(1, 1000);
  CONFIG_FIELD(CurrentActiveAreaNumber).Range(1, 1000);
  CONFIG_FIELD(InitialCurrencyToCollectFromMallHex)
      .Former("_initialCoinsToCollectFromMallHex")
      .Range(0, 1e6)
      .Tip("waits on the first mall hex at the first visit");
  CONFIG_FIELD(InitialCurrencyTypeToCollectFromHex);
  CONFIG_FIELD(BaseHexCosts);
  CONFIG_FIELD(HexClustersCostCoefficients);
}

}  // namespace Tidewell
