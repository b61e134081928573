/*
 * Registers the serialized fields of the upgrade configs with the range allowed for each, and
 * checks that successive levels never make a hex worse. The ranges judge one value at a time, so
 * the config class also registers FindMistake, which compares each level with the one before it
 * and returns the first mistake as text. The shop's lookup at the end serves ShopHex, which turns
 * the result into a condition.
 */
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

namespace {

// Multiplied by the largest allowed coefficient, 1000, this gives 1e9, which still fits a 32-bit
// int.
constexpr double Most = 1e6;

}  // namespace

void CoinsProducerHexLevelConfigData::DescribeFields(FieldList<CoinsProducerHexLevelConfigData>& f) {
  CONFIG_FIELD(UpgradeCost).Range(0, Most);
  CONFIG_FIELD(NewCoinsProduction).Range(0, Most);
}

void CoinsProducerHexKeyLevelConfigData::DescribeFields(FieldList<CoinsProducerHexKeyLevelConfigData>& f) {
  CONFIG_FIELD(UpgradeCost).Range(0, Most);
  CONFIG_FIELD(NewCoinsCapacityLimit).Former("_newCapacityLimit").Range(0, Most);
  CONFIG_FIELD(NewMoneyCapacityLimit).Range(0, Most);
  CONFIG_FIELD(NewMetaCapacityLimit).Range(0, Most);
  CONFIG_FIELD(NewMoneyProduction).Range(0, Most);
  CONFIG_FIELD(NewMetaProduction).Range(0, Most);
}

void CurrenciesProducerHexUpgradesConfig::DescribeFields(FieldList<CurrenciesProducerHexUpgradesConfig>& f) {
  CONFIG_FIELD(ProductionTimeSeconds).Range(1, 86400);
  CONFIG_FIELD(BaseCoinsProduction).Range(0, Most);
  CONFIG_FIELD(BaseMoneyProduction).Range(0, Most);
  CONFIG_FIELD(BaseMetaProduction).Range(0, Most);
  CONFIG_FIELD(BaseCoinsCapacityLimit).Former("_baseCapacityLimit").Range(0, Most);
  CONFIG_FIELD(BaseMoneyCapacityLimit).Range(0, Most);
  CONFIG_FIELD(BaseMetaCapacityLimit).Range(0, Most);
  FIELD(LevelsRanges).Name("_levelRanges");
  CONFIG_FIELD(HexCoefficients).Tip("one for each hex of this kind");
  f.Check(&CurrenciesProducerHexUpgradesConfig::FindMistake);
}

std::string CurrenciesProducerHexUpgradesConfig::FindMistake() const {
  // Carried on across ranges, so the first usual level of a range is compared with the last one of
  // the range before.
  int coinsProduction = BaseCoinsProduction;
  std::vector keyValues{BaseCoinsCapacityLimit, BaseMoneyCapacityLimit, BaseMetaCapacityLimit, BaseMoneyProduction,
                        BaseMetaProduction};
  for (const auto& range : LevelsRanges) {
    // The exchange stores the new value and yields the previous one. With a base of 10, levels of
    // 12 and 15 pass, but a further 15 fails, because equal production is not a raise.
    for (const auto& level : range.UsualLevels)
      if (level.NewCoinsProduction <= std::exchange(coinsProduction, level.NewCoinsProduction))
        return "a usual level does not raise the production of Coins";
    const auto& key = range.KeyLevel;
    // The order must match that of keyValues, since the two are compared position by position.
    // Equal values pass here, so a key level may leave some of them unchanged: a capacity of 100
    // may be followed by 100 but not by 90.
    const std::vector next{key.NewCoinsCapacityLimit, key.NewMoneyCapacityLimit, key.NewMetaCapacityLimit,
                           key.NewMoneyProduction, key.NewMetaProduction};
    if (!std::ranges::equal(std::exchange(keyValues, next), next, std::less_equal()))
      return "a key level lowers a capacity or a production";
  }
  return {};
}

// With two entries, index 2 logs the error and yields no requirement, which ShopHex treats as a
// range without a condition.
std::optional<int> ShopHexUpgradesConfig::TryGetStockHexLevelRequirementForRangeUpgrade(int rangeIndex) const {
  if (rangeIndex < std::ssize(RequiredStockHexLevelConditions)) return RequiredStockHexLevelConditions[rangeIndex];
  CoreLogger::LogError("Range index is out fo range upgrade conditions!");
  return {};
}

}  // namespace Tidewell
