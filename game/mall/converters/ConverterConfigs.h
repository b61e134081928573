#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// Authored data of the warehouse's converters.
namespace Tidewell {

// How the upgrade popup presents a converter. The icon is a model name.
struct ConverterPreviewConfigData {
  FIELDS(ConverterPreviewConfigData) {
    CONFIG_FIELD(Icon);
    CONFIG_FIELD(Title);
  }
  std::string Icon;
  std::string Title;
};

// A usual level, which shortens the production time.
struct ProductsConverterLevelConfigData {
  FIELDS(ProductsConverterLevelConfigData) {
    CONFIG_FIELD(UpgradeCostCoefficient).Range(0, 1e6);
    CONFIG_FIELD(TimerSecondsReduce).Range(0, 3600);
  }
  float UpgradeCostCoefficient = 0;
  float TimerSecondsReduce = 0;
};

// The last level of a range, which raises the capacity.
struct ProductsConverterKeyLevelConfigData {
  FIELDS(ProductsConverterKeyLevelConfigData) {
    CONFIG_FIELD(UpgradeCostCoefficient).Range(0, 1e6);
    CONFIG_FIELD(CapacityLimitAdd).Range(0, 1e6);
  }
  float UpgradeCostCoefficient = 0;
  int CapacityLimitAdd = 0;
};

struct ProductsConverterRangeConfigData {
  FIELDS(ProductsConverterRangeConfigData) {
    CONFIG_FIELD(UsualLevels);
    CONFIG_FIELD(KeyLevel);
  }
  std::vector<ProductsConverterLevelConfigData> UsualLevels;
  ProductsConverterKeyLevelConfigData KeyLevel;

  int TotalLevelsCount() const { return static_cast<int>(UsualLevels.size()) + 1; }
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
  FIELDS(ProductsConverterUpgradesConfig) {
    FIELD(_currencyType);
    FIELD(_baseUpgradeCost).Range(0, 2e9);
    FIELD(_baseTimerSeconds).Range(0.01, 3600);
    FIELD(_baseCapacityLimit).Range(0, 1e6);
    FIELD(_levelRanges);
    f.Check(&ProductsConverterUpgradesConfig::FindMistake);
  }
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

struct PackingTableConverterUpgradesConfig : public ProductsConverterUpgradesConfig {
  FIELDS(PackingTableConverterUpgradesConfig) {
    f.Base<ProductsConverterUpgradesConfig>();
    FIELD(IsOpenFirstRangeWhenAssignManager).Name("_openFirstRangeWhenAssignManager");
    CONFIG_FIELD(BlockLevelRangesByPackingTableManagerLevel).Range(0, 1000);
    f.Check(&PackingTableConverterUpgradesConfig::FindMistake);
  }
  bool IsOpenFirstRangeWhenAssignManager = false;
  // Entry k is the manager level that range k requires. A range without an entry requires none.
  std::vector<int> BlockLevelRangesByPackingTableManagerLevel;

  std::string FindMistake() const;
};

struct FuelConverterMoneyAreaConfig {
  FIELDS(FuelConverterMoneyAreaConfig) { CONFIG_FIELD(FillTimeToFullCapacity).Range(0.01, 600); }
  // Seconds in which an empty load zone fills to its capacity.
  float FillTimeToFullCapacity = 1;
};

}  // namespace Tidewell
