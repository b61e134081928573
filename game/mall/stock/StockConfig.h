#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/converters/ConverterConfigs.h"

// Authored data of the warehouse, which the code calls the stock.
namespace Tidewell {

// The fuel converter with this order id shows its upgrade zone only once the condition is completed.
class FuelConverterUpgradeAreaConditionConfigModel {
 public:
  FIELDS(FuelConverterUpgradeAreaConditionConfigModel);
  const std::string& OrderId() const { return _orderId; }
  const ShopObjectPurchasedConditionData& ConditionData() const { return _conditionData; }

 private:
  std::string _orderId;
  ShopObjectPurchasedConditionData _conditionData;
};

// The manager card and the preview of one packing table.
class PackingTableViewConfigData {
 public:
  FIELDS(PackingTableViewConfigData);
  ConcreteCardType CardType() const { return _cardType; }
  const std::string& OrderId() const { return _orderId; }
  const ConverterPreviewConfigData& PreviewData() const { return _previewData; }

 private:
  ConcreteCardType _cardType = ConcreteCardType::None;
  std::string _orderId;
  ConverterPreviewConfigData _previewData;
};

class StockLevelsRangeData {
 public:
  FIELDS(StockLevelsRangeData);
  // The manager level that the range's first level requires.
  const ManagerLevelDynamicConditionData::Serializable& ManagerLevelConditionData() const {
    return _managerLevelConditionData;
  }
  // The last one is the key level.
  const std::vector<ShopLevelInfo>& Levels() const { return _levels; }

 private:
  ManagerLevelDynamicConditionData::Serializable _managerLevelConditionData;
  std::vector<ShopLevelInfo> _levels;
};

// The staff upgrades of the warehouse. Zones play no part in them: `shopZoneId` is ignored.
class StockStaffUpgradesConfigData : public IStaffUpgradesConfigData {
 public:
  struct StaffPriceConfigData {
    FIELDS(StaffPriceConfigData);
    int CoinsPrice = 0;
    int RewardsCount = 1;
  };
  struct StaffUpgradeConditionConfigData {
    FIELDS(StaffUpgradeConditionConfigData);
    int UpgradeLevel = 1;  // counted from 1
    ManagerLevelDynamicConditionData::Serializable ManagerTargetLevel;
  };

  FIELDS(StockStaffUpgradesConfigData);
  const StaffConfigModel& UpgradesValues() const { return _staffConfigModel; }
  // Never null. Logs an error if `shopType` is not the current mall's stock kind.
  const StaffConfigModel* GetStaffConfigModelByShopType(ShopTypes shopType) const override;
  const ManagerLevelDynamicConditionData::Serializable* TryGetConditionData(StaffUpgradeType upgradeType,
                                                                            BuyShopZoneId shopZoneId,
                                                                            int targetLevel) const override;
  StaffPriceModel GetUpgradePrice(StaffUpgradeType upgradeType, BuyShopZoneId shopZoneId,
                                  int targetLevel) const override;

 private:
  std::string FindMistake() const;

  StaffConfigModel _staffConfigModel;
  std::vector<StaffPriceConfigData> _speedPrices;
  std::vector<StaffPriceConfigData> _capacityPrices;
  std::vector<StaffPriceConfigData> _employeePrices;
  std::vector<StaffUpgradeConditionConfigData> _speedUpgradeConditions;
  std::vector<StaffUpgradeConditionConfigData> _capacityUpgradeConditions;
  std::vector<StaffUpgradeConditionConfigData> _employeeUpgradeConditions;
};

// One mall's warehouse. A lookup that misses logs an error and returns null or an empty value, unless it says otherwise.
class StockConfig {
 public:
  // The types that have a list of elements.
  static constexpr ShopElementType ElementTypes[] = {ShopElementType::FuelConverter, ShopElementType::PackingTable,
                                                     ShopElementType::PackingTableCashier, ShopElementType::StaffRoom};

  FIELDS(StockConfig);
  float PlayerCameraDistanceMultiplier() const { return _playerCameraDistanceMultiplier; }
  const TemplateRef<SceneObject>& MetaCurrencyStackHighlightVfxPrefab() const {
    return _metaCurrencyStackHighlightVfxPrefab;
  }
  // Opens the purchase of the warehouse itself.
  const ShopObjectsCountByShopZoneIdConditionData& ConditionData() const { return _conditionInfo; }
  int Price() const { return _price; }
  int Exp() const { return _exp; }
  // Scales the prices of the elements, not that of the warehouse.
  float CommonPriceCoefficient() const { return _commonPriceCoefficient; }
  const ShopObjectPurchasedConditionData& StockUpgradeAreaConditionData() const {
    return _stockUpgradeAreaConditionData;
  }
  const ShopBuyPreviewModel& BuyPreviewModel() const { return _buyPreviewModel; }
  int BaseStockLevelUpgradeCost() const { return _baseStockLevelUpgradeCost; }
  const std::vector<StockLevelsRangeData>& UpgradeLevelsRanges() const { return _upgradeLevelsRanges; }
  const StockStaffUpgradesConfigData& StaffUpgradesConfigData() const { return _staffUpgradesConfigData; }

  // The starting fuel converter is not among them.
  const std::vector<ShopElementConfigModel>& GetElementsConfigData(ShopElementType type) const;
  const ShopElementConfigModel* GetElementConfigData(ShopElementType type, const std::string& orderId) const;
  // Null, without an error, if the converter's upgrade zone has no condition.
  const ShopObjectPurchasedConditionData* TryGetFuelConverterUpgradeAreaCondition(const std::string& orderId) const;
  ConcreteCardType ConvertPackingTableOrderIdToTableCardType(const std::string& packingTableOrderId) const;
  std::string ConvertTableCardTypeToPackingTableOrderId(ConcreteCardType cardType) const;
  const ConverterPreviewConfigData* GetStockTablePreviewDataByCardType(ConcreteCardType cardType) const;

 private:
  std::string FindMistake() const;

  float _playerCameraDistanceMultiplier = 1.3f;
  TemplateRef<SceneObject> _metaCurrencyStackHighlightVfxPrefab;
  ShopObjectsCountByShopZoneIdConditionData _conditionInfo;
  int _price = 0;
  int _exp = 0;
  float _commonPriceCoefficient = 1;
  std::vector<ShopElementConfigModel> _fuelConverters;
  std::vector<FuelConverterUpgradeAreaConditionConfigModel> _fuelConvertersUpgradeAreaConditions;
  std::vector<PackingTableViewConfigData> _packingTablesViewData;
  std::vector<ShopElementConfigModel> _packingTables;
  std::vector<ShopElementConfigModel> _packingTableCashiers;
  std::vector<ShopElementConfigModel> _hrRooms;
  ShopObjectPurchasedConditionData _stockUpgradeAreaConditionData;
  ShopBuyPreviewModel _buyPreviewModel;
  int _baseStockLevelUpgradeCost = 0;
  std::vector<StockLevelsRangeData> _upgradeLevelsRanges;
  StockStaffUpgradesConfigData _staffUpgradesConfigData;
};

// The price of one level of a packing table's manager.
class TableManagerUpgradeLevelInfo : public ICardManagerUpgradeLevelInfo {
 public:
  FIELDS(TableManagerUpgradeLevelInfo);
  int CurrencyCost() const override { return _currencyCost; }
  int CardCost() const override { return _cardCost; }
  ConsumableCurrencyTypes CurrencyType() const override { return _currencyType; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Crystals;
  int _currencyCost = 0;
  int _cardCost = 0;
};

class TableManagerUpgradesConfigInfo {
 public:
  FIELDS(TableManagerUpgradesConfigInfo);
  BaseCardType CardType() const { return _cardType; }
  // Entry k is the price of going from level k to level k + 1.
  const std::vector<TableManagerUpgradeLevelInfo>& Levels() const { return _levels; }
  int MaxLevel() const { return static_cast<int>(_levels.size()); }

 private:
  BaseCardType _cardType = BaseCardType::None;
  std::vector<TableManagerUpgradeLevelInfo> _levels;
};

// One upgrade table per BaseCardType of a packing table, shared by all malls.
class CommonStockTablesManagersUpgradesConfig {
 public:
  FIELDS(CommonStockTablesManagersUpgradesConfig);
  // Logs an error and returns null if there is none.
  const TableManagerUpgradesConfigInfo* TryGetTableManagerConfigInfo(BaseCardType cardType) const;

 private:
  std::string FindMistake() const;

  std::vector<TableManagerUpgradesConfigInfo> _tableManagersConfigInfo;
};

// The effects must deactivate their own object when they end.
class StockUpgradeVfxConfig {
 public:
  FIELDS(StockUpgradeVfxConfig);
  const TemplateRef<SceneObject>& DefaultVfxPrefab() const { return _defaultVfxPrefab; }
  const TemplateRef<SceneObject>& KeyLevelVfxPrefab() const { return _keyLevelVfxPrefab; }
  int DefaultVfxPrefabPoolSize() const { return _defaultVfxPrefabPoolSize; }

 private:
  TemplateRef<SceneObject> _defaultVfxPrefab;
  TemplateRef<SceneObject> _keyLevelVfxPrefab;
  int _defaultVfxPrefabPoolSize = 1;
};

}  // namespace Tidewell
