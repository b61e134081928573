#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/Coefficients.h"

namespace Tidewell {

// Base price in Coins of each kind of hex.
class HexCostsConfigData {
 public:
  struct HexTypeCostData {
    FIELDS(HexTypeCostData);
    Tidewell::HexType HexType = Tidewell::HexType::Empty;
    int BaseCost = 0;
  };

  FIELDS(HexCostsConfigData);
  bool HasBaseHexCost(HexType hexType) const;
  // Logs an error and returns 0 for a kind that is not listed.
  int GetBaseHexCost(HexType hexType) const;

 private:
  std::vector<HexTypeCostData> _baseHexCosts;
};

class HexAreaCostsConfigData {
 public:
  FIELDS(HexAreaCostsConfigData);
  float HexBuyCostCoefficient() const { return _hexBuyCostCoefficient; }
  float HexRepairCostCoefficient() const { return _hexRepairCostCoefficient; }

 private:
  float _hexBuyCostCoefficient = 1;
  float _hexRepairCostCoefficient = 1;
};

// This record and the next only mirror the map's shape. Coefficients are not multiplied along the way.
class HexRegionCostsConfigData {
 public:
  FIELDS(HexRegionCostsConfigData);
  const std::vector<HexAreaCostsConfigData>& HexAreasCostCoefficients() const { return _hexAreasCoefficients; }
  const HexAreaCostsConfigData& AreaCosts(int index) const { return _lookup.At(_hexAreasCoefficients, index); }

 private:
  std::vector<HexAreaCostsConfigData> _hexAreasCoefficients;
  CoefficientLookup _lookup;
};

class HexClusterCostsConfigData {
 public:
  FIELDS(HexClusterCostsConfigData);
  const std::vector<HexRegionCostsConfigData>& HexRegionsCostCoefficients() const {
    return _hexRegionsCostCoefficients;
  }
  const HexRegionCostsConfigData& RegionCosts(int index) const {
    return _lookup.At(_hexRegionsCostCoefficients, index);
  }

 private:
  std::vector<HexRegionCostsConfigData> _hexRegionsCostCoefficients;
  CoefficientLookup _lookup;
};

// The start position on a new map and the prices of hexes.
class MetaMapConfig {
 public:
  FIELDS(MetaMapConfig);
  // Counted from 1. Everything before this position is owned from the start.
  int CurrentActiveClusterNumber() const { return _currentActiveClusterNumber; }
  int CurrentActiveRegionNumber() const { return _currentActiveRegionNumber; }
  int CurrentActiveAreaNumber() const { return _currentActiveAreaNumber; }
  int InitialCurrencyToCollectFromMallHex() const { return _initialCurrencyToCollectFromMallHex; }
  ConsumableCurrencyTypes InitialCurrencyTypeToCollectFromHex() const { return _initialCurrencyTypeToCollectFromHex; }
  const HexCostsConfigData& BaseHexCosts() const { return _baseHexCosts; }
  const std::vector<HexClusterCostsConfigData>& HexClustersCostCoefficients() const {
    return _hexClustersCostCoefficients;
  }
  const HexClusterCostsConfigData& ClusterCosts(int index) const {
    return _lookup.At(_hexClustersCostCoefficients, index);
  }

 private:
  int _currentActiveClusterNumber = 1;
  int _currentActiveRegionNumber = 1;
  int _currentActiveAreaNumber = 1;
  int _initialCurrencyToCollectFromMallHex = 0;
  ConsumableCurrencyTypes _initialCurrencyTypeToCollectFromHex = ConsumableCurrencyTypes::Coins;
  HexCostsConfigData _baseHexCosts;
  std::vector<HexClusterCostsConfigData> _hexClustersCostCoefficients;
  CoefficientLookup _lookup;
};

}  // namespace Tidewell
