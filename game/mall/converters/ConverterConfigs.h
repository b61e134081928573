#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// Authored data of the warehouse's converters.
namespace Tidewell {

// How the upgrade popup presents a converter. The icon is a model name.
class ConverterPreviewConfigData {
 public:
  FIELDS(ConverterPreviewConfigData);
  const std::string& Icon() const { return _icon; }
  const std::string& Title() const { return _title; }

 private:
  std::string _icon;
  std::string _title;
};

// A usual level, which shortens the production time.
class ProductsConverterLevelConfigData {
 public:
  FIELDS(ProductsConverterLevelConfigData);
  float UpgradeCostCoefficient() const { return _upgradeCostCoefficient; }
  float TimerSecondsReduce() const { return _timerSecondsReduce; }

 private:
  float _upgradeCostCoefficient = 0;
  float _timerSecondsReduce = 0;
};

// The last level of a range, which raises the capacity.
class ProductsConverterKeyLevelConfigData {
 public:
  FIELDS(ProductsConverterKeyLevelConfigData);
  float UpgradeCostCoefficient() const { return _upgradeCostCoefficient; }
  int CapacityLimitAdd() const { return _capacityLimitAdd; }

 private:
  float _upgradeCostCoefficient = 0;
  int _capacityLimitAdd = 0;
};

class ProductsConverterRangeConfigData {
 public:
  FIELDS(ProductsConverterRangeConfigData);
  const std::vector<ProductsConverterLevelConfigData>& UsualLevels() const { return _usualLevels; }
  const ProductsConverterKeyLevelConfigData& KeyLevel() const { return _keyLevel; }
  int TotalLevelsCount() const { return static_cast<int>(_usualLevels.size()) + 1; }

 private:
  std::vector<ProductsConverterLevelConfigData> _usualLevels;
  ProductsConverterKeyLevelConfigData _keyLevel;
};

struct IProductConverterUpgradesConfig {
  virtual ~IProductConverterUpgradesConfig() = default;
  virtual ConsumableCurrencyTypes CurrencyType() const = 0;
  virtual const std::vector<ProductsConverterRangeConfigData>& LevelsRanges() const = 0;
  virtual int BaseUpgradeCost() const = 0;
  virtual float BaseTimerSeconds() const = 0;
  virtual int BaseCapacityLimit() const = 0;
};

class ProductsConverterUpgradesConfig : public IProductConverterUpgradesConfig {
 public:
  FIELDS(ProductsConverterUpgradesConfig);
  ConsumableCurrencyTypes CurrencyType() const override { return _currencyType; }
  const std::vector<ProductsConverterRangeConfigData>& LevelsRanges() const override { return _levelRanges; }
  int BaseUpgradeCost() const override { return _baseUpgradeCost; }
  float BaseTimerSeconds() const override { return _baseTimerSeconds; }
  int BaseCapacityLimit() const override { return _baseCapacityLimit; }

 private:
  std::string FindMistake() const;

  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Meta;
  int _baseUpgradeCost = 0;
  float _baseTimerSeconds = 1;
  int _baseCapacityLimit = 0;
  std::vector<ProductsConverterRangeConfigData> _levelRanges;
};

class PackingTableConverterUpgradesConfig : public ProductsConverterUpgradesConfig {
 public:
  FIELDS(PackingTableConverterUpgradesConfig);
  bool IsOpenFirstRangeWhenAssignManager() const { return _openFirstRangeWhenAssignManager; }
  // Entry k is the manager level that range k requires. A range without an entry requires none.
  const std::vector<int>& BlockLevelRangesByPackingTableManagerLevel() const {
    return _blockLevelRangesByPackingTableManagerLevel;
  }

 private:
  std::string FindMistake() const;

  bool _openFirstRangeWhenAssignManager = false;
  std::vector<int> _blockLevelRangesByPackingTableManagerLevel;
};

class FuelConverterMoneyAreaConfig {
 public:
  FIELDS(FuelConverterMoneyAreaConfig);
  // Seconds in which an empty load zone fills to its capacity.
  float FillTimeToFullCapacity() const { return _fillTimeToFullCapacity; }

 private:
  float _fillTimeToFullCapacity = 1;
};

}  // namespace Tidewell
