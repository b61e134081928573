#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/Coefficients.h"

namespace Tidewell {

// Base price in Coins of each kind of hex.
struct HexCostsConfigData {
  struct HexTypeCostData {
    FIELDS(HexTypeCostData) {
      CONFIG_FIELD(HexType).Required();
      CONFIG_FIELD(BaseCost).Range(0, 1e6).Tip("Coins");
    }
    Tidewell::HexType HexType = Tidewell::HexType::Empty;
    int BaseCost = 0;
  };

  FIELDS(HexCostsConfigData) { CONFIG_FIELD(BaseHexCosts); }
  std::vector<HexTypeCostData> BaseHexCosts;

  bool HasBaseHexCost(HexType hexType) const;
  // Logs an error and returns 0 for a kind that is not listed.
  int GetBaseHexCost(HexType hexType) const;
};

struct HexAreaCostsConfigData {
  FIELDS(HexAreaCostsConfigData) {
    CONFIG_FIELD(HexBuyCostCoefficient).Range(0, 1000);
    CONFIG_FIELD(HexRepairCostCoefficient).Range(0, 1000);
  }
  float HexBuyCostCoefficient = 1;
  float HexRepairCostCoefficient = 1;
};

// This record and the next only mirror the map's shape. Coefficients are not multiplied along the way.
struct HexRegionCostsConfigData {
  FIELDS(HexRegionCostsConfigData) { FIELD(HexAreasCostCoefficients).Name("_hexAreasCoefficients"); }
  std::vector<HexAreaCostsConfigData> HexAreasCostCoefficients;
  CoefficientLookup Lookup;

  const HexAreaCostsConfigData& AreaCosts(int index) const { return Lookup.At(HexAreasCostCoefficients, index); }
};

struct HexClusterCostsConfigData {
  FIELDS(HexClusterCostsConfigData) { CONFIG_FIELD(HexRegionsCostCoefficients); }
  std::vector<HexRegionCostsConfigData> HexRegionsCostCoefficients;
  CoefficientLookup Lookup;

  const HexRegionCostsConfigData& RegionCosts(int index) const { return Lookup.At(HexRegionsCostCoefficients, index); }
};

// The start position on a new map and the prices of hexes.
struct MetaMapConfig {
  DECLARE_FIELDS(MetaMapConfig);
  // Counted from 1. Everything before this position is owned from the start.
  int CurrentActiveClusterNumber = 1;
  int CurrentActiveRegionNumber = 1;
  int CurrentActiveAreaNumber = 1;
  int InitialCurrencyToCollectFromMallHex = 0;
  ConsumableCurrencyTypes InitialCurrencyTypeToCollectFromHex = ConsumableCurrencyTypes::Coins;
  HexCostsConfigData BaseHexCosts;
  std::vector<HexClusterCostsConfigData> HexClustersCostCoefficients;
  CoefficientLookup Lookup;

  const HexClusterCostsConfigData& ClusterCosts(int index) const {
    return Lookup.At(HexClustersCostCoefficients, index);
  }
};

}  // namespace Tidewell
