#pragma once
#include "game/metamap/grid/Coefficients.h"

namespace Tidewell {

// In this file, prices are in Meta, and productions and capacities are absolute values before the hex's coefficients.

// A usual level, which raises the production of Coins.
struct CoinsProducerHexLevelConfigData {
  DECLARE_FIELDS(CoinsProducerHexLevelConfigData);
  int UpgradeCost = 0;
  int NewCoinsProduction = 0;
};

// The last level of a range, which raises everything else.
struct CoinsProducerHexKeyLevelConfigData {
  DECLARE_FIELDS(CoinsProducerHexKeyLevelConfigData);
  int UpgradeCost = 0;
  int NewCoinsCapacityLimit = 0, NewMoneyCapacityLimit = 0, NewMetaCapacityLimit = 0;
  int NewMoneyProduction = 0, NewMetaProduction = 0;
};

struct CoinsProducerHexLevelRangeConfigData {
  FIELDS(CoinsProducerHexLevelRangeConfigData) {
    CONFIG_FIELD(UsualLevels);
    CONFIG_FIELD(KeyLevel).Required();
  }
  std::vector<CoinsProducerHexLevelConfigData> UsualLevels;
  CoinsProducerHexKeyLevelConfigData KeyLevel;

  int TotalLevelsCount() const { return static_cast<int>(UsualLevels.size()) + 1; }
};

struct CoinsProducerHexCoefficientsConfigData {
  FIELDS(CoinsProducerHexCoefficientsConfigData) {
    CONFIG_FIELD(CurrenciesAndCapacityCoefficient).Former("_coinsAndCapacityCoefficient").Range(0, 1000);
    CONFIG_FIELD(UpgradeCostCoefficient).Range(0, 1000);
  }
  float CurrenciesAndCapacityCoefficient = 1;
  float UpgradeCostCoefficient = 1;
};

// Base values and levels of one kind of producing hex. A production value is the amount per ProductionTimeSeconds.
class CurrenciesProducerHexUpgradesConfig {
 public:
  DECLARE_FIELDS(CurrenciesProducerHexUpgradesConfig);
  float ProductionTimeSeconds = 60;
  int BaseCoinsProduction = 0, BaseMoneyProduction = 0, BaseMetaProduction = 0;
  int BaseCoinsCapacityLimit = 0, BaseMoneyCapacityLimit = 0, BaseMetaCapacityLimit = 0;
  std::vector<CoinsProducerHexLevelRangeConfigData> LevelsRanges;
  std::vector<CoinsProducerHexCoefficientsConfigData> HexCoefficients;

  const CoinsProducerHexCoefficientsConfigData& CoefficientsOf(int uniqueIndex) const {
    return _lookup.At(HexCoefficients, uniqueIndex);
  }

 private:
  std::string FindMistake() const;

  CoefficientLookup _lookup;
};

class ShopHexUpgradesConfig : public CurrenciesProducerHexUpgradesConfig {
 public:
  FIELDS(ShopHexUpgradesConfig) {
    f.Base<CurrenciesProducerHexUpgradesConfig>();
    CONFIG_FIELD(RequiredStockHexLevelConditions).Range(0, 100);
  }
  // For each range, the level that the region's stock hex needs before the range can be started.
  std::vector<int> RequiredStockHexLevelConditions;

  // Logs an error and returns nullopt for a range without an entry.
  std::optional<int> TryGetStockHexLevelRequirementForRangeUpgrade(int rangeIndex) const;
};

}  // namespace Tidewell
