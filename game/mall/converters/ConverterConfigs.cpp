/*
 * Checks the converter upgrade configs for mistakes that a range on a single field cannot catch;
 * an empty string means that none was found.
 */
#include "game/mall/converters/ConverterConfigs.h"

namespace Tidewell {

std::string ProductsConverterUpgradesConfig::FindMistake() const {
  float seconds = _baseTimerSeconds;
  for (const ProductsConverterRangeConfigData& range : _levelRanges) {
    for (const ProductsConverterLevelConfigData& level : range.UsualLevels) seconds -= level.TimerSecondsReduce;
  }
  // A base of 10 seconds with reductions of 4 and 5 leaves 1 and passes; 4 and 6 leave 0 and fail.
  return seconds > 0 ? "" : "the levels take off the whole production time";
}

std::string PackingTableConverterUpgradesConfig::FindMistake() const {
  const std::size_t entries = BlockLevelRangesByPackingTableManagerLevel.size();
  if (entries == LevelsRanges().size()) return {};
  return "Count Items of the BlockLevelRangesByPackingTableManagerLevel.Length =" +
         Format("{0} not equal {1}.Length =", entries, "LevelsRanges") + Format("{0}", LevelsRanges().size());
}

}  // namespace Tidewell
