#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

namespace {

constexpr double Most = 1e6;

}  // namespace

void CoinsProducerHexLevelConfigData::DescribeFields(FieldList<CoinsProducerHexLevelConfigData>& f) {
  FIELD(UpgradeCost).Name("_upgradeCost").Range(0, Most);
  FIELD(NewCoinsProduction).Name("_newCoinsProduction").Range(0, Most);
}

void CoinsProducerHexKeyLevelConfigData::DescribeFields(FieldList<CoinsProducerHexKeyLevelConfigData>& f) {
  FIELD(UpgradeCost).Name("_upgradeCost").Range(0, Most);
  FIELD(NewCoinsCapacityLimit).Name("_newCoinsCapacityLimit").Former("_newCapacityLimit").Range(0, Most);
  FIELD(NewMoneyCapacityLimit).Name("_newMoneyCapacityLimit").Range(0, Most);
  FIELD(NewMetaCapacityLimit).Name("_newMetaCapacityLimit").Range(0, Most);
  FIELD(NewMoneyProduction).Name("_newMoneyProduction").Range(0, Most);
  FIELD(NewMetaProduction).Name("_newMetaProduction").Range(0, Most);
}

void CoinsProducerHexLevelRangeConfigData::DescribeFields(FieldList<CoinsProducerHexLevelRangeConfigData>& f) {
  FIELD(UsualLevels).Name("_usualLevels");
  FIELD(KeyLevel).Name("_keyLevel").Required();
}

void CoinsProducerHexCoefficientsConfigData::DescribeFields(FieldList<CoinsProducerHexCoefficientsConfigData>& f) {
  FIELD(CurrenciesAndCapacityCoefficient)
      .Name("_currenciesAndCapacityCoefficient")
      .Former("_coinsAndCapacityCoefficient")
      .Range(0, 1000);
  FIELD(UpgradeCostCoefficient).Name("_upgradeCostCoefficient").Range(0, 1000);
}

void CurrenciesProducerHexUpgradesConfig::DescribeFields(FieldList<CurrenciesProducerHexUpgradesConfig>& f) {
  FIELD(ProductionTimeSeconds).Name("_productionTimeSeconds").Range(1, 86400);
  FIELD(BaseCoinsProduction).Name("_baseCoinsProduction").Range(0, Most);
  FIELD(BaseMoneyProduction).Name("_baseMoneyProduction").Range(0, Most);
  FIELD(BaseMetaProduction).Name("_baseMetaProduction").Range(0, Most);
  FIELD(BaseCoinsCapacityLimit).Name("_baseCoinsCapacityLimit").Former("_baseCapacityLimit").Range(0, Most);
  FIELD(BaseMoneyCapacityLimit).Name("_baseMoneyCapacityLimit").Range(0, Most);
  FIELD(BaseMetaCapacityLimit).Name("_baseMetaCapacityLimit").Range(0, Most);
  FIELD(LevelsRanges).Name("_levelRanges");
  FIELD(HexCoefficients).Name("_hexCoefficients").Tip("one for each hex of this kind");
  f.Check(&CurrenciesProducerHexUpgradesConfig::FindMistake);
}

std::string CurrenciesProducerHexUpgradesConfig::FindMistake() const {
  int coinsProduction = BaseCoinsProduction;
  std::vector keyValues{BaseCoinsCapacityLimit, BaseMoneyCapacityLimit, BaseMetaCapacityLimit, BaseMoneyProduction,
                        BaseMetaProduction};
  for (const auto& range : LevelsRanges) {
    for (const auto& level : range.UsualLevels)
      if (level.NewCoinsProduction <= std::exchange(coinsProduction, level.NewCoinsProduction))
        return "a usual level does not raise the production of Coins";
    const auto& key = range.KeyLevel;
    const std::vector next{key.NewCoinsCapacityLimit, key.NewMoneyCapacityLimit, key.NewMetaCapacityLimit,
                           key.NewMoneyProduction, key.NewMetaProduction};
    if (!std::ranges::equal(std::exchange(keyValues, next), next, std::less_equal()))
      return "a key level lowers a capacity or a production";
  }
  return {};
}

void ShopHexUpgradesConfig::DescribeFields(FieldList<ShopHexUpgradesConfig>& f) {
  f.Base<CurrenciesProducerHexUpgradesConfig>();
  FIELD(RequiredStockHexLevelConditions).Name("_requiredStockHexLevelConditions").Range(0, 100);
}

std::optional<int> ShopHexUpgradesConfig::TryGetStockHexLevelRequirementForRangeUpgrade(int rangeIndex) const {
  if (rangeIndex < std::ssize(RequiredStockHexLevelConditions)) return RequiredStockHexLevelConditions[rangeIndex];
  CoreLogger::LogError("Range index is out fo range upgrade conditions!");
  return {};
}

}  // namespace Tidewell
