#include "game/mall/converters/ConverterConfigs.h"

namespace Tidewell {

void ConverterPreviewConfigData::DescribeFields(FieldList<ConverterPreviewConfigData>& f) {
  FIELD(_icon);
  FIELD(_title);
}

void ProductsConverterLevelConfigData::DescribeFields(FieldList<ProductsConverterLevelConfigData>& f) {
  FIELD(_upgradeCostCoefficient).Range(0, 1e6);
  FIELD(_timerSecondsReduce).Range(0, 3600);
}

void ProductsConverterKeyLevelConfigData::DescribeFields(FieldList<ProductsConverterKeyLevelConfigData>& f) {
  FIELD(_upgradeCostCoefficient).Range(0, 1e6);
  FIELD(_capacityLimitAdd).Range(0, 1e6);
}

void ProductsConverterRangeConfigData::DescribeFields(FieldList<ProductsConverterRangeConfigData>& f) {
  FIELD(_usualLevels);
  FIELD(_keyLevel);
}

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
    for (const ProductsConverterLevelConfigData& level : range.UsualLevels()) seconds -= level.TimerSecondsReduce();
  }
  return seconds > 0 ? "" : "the levels take off the whole production time";
}

void PackingTableConverterUpgradesConfig::DescribeFields(FieldList<PackingTableConverterUpgradesConfig>& f) {
  f.Base<ProductsConverterUpgradesConfig>();
  FIELD(_openFirstRangeWhenAssignManager);
  FIELD(_blockLevelRangesByPackingTableManagerLevel).Range(0, 1000);
  f.Check(&PackingTableConverterUpgradesConfig::FindMistake);
}

std::string PackingTableConverterUpgradesConfig::FindMistake() const {
  const std::size_t entries = _blockLevelRangesByPackingTableManagerLevel.size();
  if (entries == LevelsRanges().size()) return {};
  return "Count Items of the _blockLevelRangesByPackingTableManagerLevel.Length =" +
         Format("{0} not equal {1}.Length =", entries, "LevelsRanges") + Format("{0}", LevelsRanges().size());
}

void FuelConverterMoneyAreaConfig::DescribeFields(FieldList<FuelConverterMoneyAreaConfig>& f) {
  FIELD(_fillTimeToFullCapacity).Range(0.01, 600);
}

}  // namespace Tidewell
