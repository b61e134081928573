#include "game/mall/converters/ConverterConfigs.h"

namespace Tidewell {

void ProductsConverterUpgradesConfig::DescribeFields(FieldList<ProductsConverterUpgradesConfig>& f) {
  FIELD(_currencyType);
  FIELD(_baseUpgradeCost).Range(0, 2e9);
  FIELD(_baseTimerSeconds).Range(0.01, 3600);
  FIELD(_baseCapacityLimit).Range(0, 1e6);
  FIELD(_levelRanges);
  f.Check(&ProductsConverterUpgradesConfig::FindMistake);
}

std::string ProductsConverterUpgradesConfig::FindMistake() const {
  float seconds = _baseTimerSeconds;
  for (const ProductsConverterRangeConfigData& range : _levelRanges) {
    for (const ProductsConverterLevelConfigData& level : range.UsualLevels) seconds -= level.TimerSecondsReduce;
  }
  return seconds > 0 ? "" : "the levels take off the whole production time";
}

void PackingTableConverterUpgradesConfig::DescribeFields(FieldList<PackingTableConverterUpgradesConfig>& f) {
  f.Base<ProductsConverterUpgradesConfig>();
  FIELD(IsOpenFirstRangeWhenAssignManager).Name("_openFirstRangeWhenAssignManager");
  CONFIG_FIELD(BlockLevelRangesByPackingTableManagerLevel).Range(0, 1000);
  f.Check(&PackingTableConverterUpgradesConfig::FindMistake);
}

std::string PackingTableConverterUpgradesConfig::FindMistake() const {
  const std::size_t entries = BlockLevelRangesByPackingTableManagerLevel.size();
  if (entries == LevelsRanges().size()) return {};
  return "Count Items of the BlockLevelRangesByPackingTableManagerLevel.Length =" +
         Format("{0} not equal {1}.Length =", entries, "LevelsRanges") + Format("{0}", LevelsRanges().size());
}

}  // namespace Tidewell
