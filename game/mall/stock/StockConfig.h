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
struct FuelConverterUpgradeAreaConditionConfigModel {
  DECLARE_FIELDS(FuelConverterUpgradeAreaConditionConfigModel);
  std::string OrderId;
  ShopObjectPurchasedConditionData ConditionData;
};

// The manager card and the preview of one packing table.
struct PackingTableViewConfigData {
  FIELDS(PackingTableViewConfigData) {
    CONFIG_FIELD(CardType);
    CONFIG_FIELD(OrderId).Required();
    CONFIG_FIELD(PreviewData);
  }
  ConcreteCardType CardType = ConcreteCardType::None;
  std::string OrderId;
  ConverterPreviewConfigData PreviewData;
};

struct StockLevelsRangeData {
  FIELDS(StockLevelsRangeData) {
    CONFIG_FIELD(ManagerLevelConditionData);
    CONFIG_FIELD(Levels);
  }
  // The manager level that the range's first level requires.
  ManagerLevelDynamicConditionData::Serializable ManagerLevelConditionData;
  // The last one is the key level.
  std::vector<ShopLevelInfo> Levels;
};

// The staff upgrades of the warehouse. Zones play no part in them: `shopZoneId` is ignored.
class StockStaffUpgradesConfigData : public IStaffUpgradesConfigData {
 public:
  struct StaffPriceConfigData {
    FIELDS(StaffPriceConfigData) {
      f.Add("_coinsPrice", &FieldsOwner::CoinsPrice).Range(0, 2e9);
      f.Add("_rewardsCount", &FieldsOwner::RewardsCount).Range(0, 100);
    }
    int CoinsPrice = 0;
    int RewardsCount = 1;
  };
  struct StaffUpgradeConditionConfigData {
    DECLARE_FIELDS(StaffUpgradeConditionConfigData);
    int UpgradeLevel = 1;  // counted from 1
    ManagerLevelDynamicConditionData::Serializable ManagerTargetLevel;
  };

  DECLARE_FIELDS(StockStaffUpgradesConfigData);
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

// One mall's warehouse. A lookup that misses logs an error and returns null or an empty value, unless it says
// otherwise.
struct StockConfig {
  // The types that have a list of elements.
  static constexpr ShopElementType ElementTypes[] = {ShopElementType::FuelConverter, ShopElementType::PackingTable,
                                                     ShopElementType::PackingTableCashier, ShopElementType::StaffRoom};

  DECLARE_FIELDS(StockConfig);
  float PlayerCameraDistanceMultiplier = 1.3f;
  TemplateRef<SceneObject> MetaCurrencyStackHighlightVfxPrefab;
  // Opens the purchase of the warehouse itself.
  ShopObjectsCountByShopZoneIdConditionData ConditionData;
  int Price = 0;
  int Exp = 0;
  // Scales the prices of the elements, not that of the warehouse.
  float CommonPriceCoefficient = 1;
  std::vector<ShopElementConfigModel> FuelConverters;
  std::vector<FuelConverterUpgradeAreaConditionConfigModel> FuelConvertersUpgradeAreaConditions;
  std::vector<PackingTableViewConfigData> PackingTablesViewData;
  std::vector<ShopElementConfigModel> PackingTables;
  std::vector<ShopElementConfigModel> PackingTableCashiers;
  std::vector<ShopElementConfigModel> HrRooms;
  ShopObjectPurchasedConditionData StockUpgradeAreaConditionData;
  ShopBuyPreviewModel BuyPreviewModel;
  int BaseStockLevelUpgradeCost = 0;
  std::vector<StockLevelsRangeData> UpgradeLevelsRanges;
  StockStaffUpgradesConfigData StaffUpgradesConfigData;

  // The starting fuel converter is not among them.
  const std::vector<ShopElementConfigModel>& GetElementsConfigData(ShopElementType type) const;
  const ShopElementConfigModel* GetElementConfigData(ShopElementType type, const std::string& orderId) const;
  // Null, without an error, if the converter's upgrade zone has no condition.
  const ShopObjectPurchasedConditionData* TryGetFuelConverterUpgradeAreaCondition(const std::string& orderId) const;
  ConcreteCardType ConvertPackingTableOrderIdToTableCardType(const std::string& packingTableOrderId) const;
  std::string ConvertTableCardTypeToPackingTableOrderId(ConcreteCardType cardType) const;
  const ConverterPreviewConfigData* GetStockTablePreviewDataByCardType(ConcreteCardType cardType) const;
  std::string FindMistake() const;
};

// The price of one level of a packing table's manager.
class TableManagerUpgradeLevelInfo : public ICardManagerUpgradeLevelInfo {
 public:
  FIELDS(TableManagerUpgradeLevelInfo) {
    FIELD(_currencyType);
    FIELD(_currencyCost).Range(0, 2e9);
    FIELD(_cardCost).Range(0, 1e6);
  }
  int CurrencyCost() const override { return _currencyCost; }
  int CardCost() const override { return _cardCost; }
  ConsumableCurrencyTypes CurrencyType() const override { return _currencyType; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Crystals;
  int _currencyCost = 0;
  int _cardCost = 0;
};

struct TableManagerUpgradesConfigInfo {
  FIELDS(TableManagerUpgradesConfigInfo) {
    CONFIG_FIELD(CardType);
    CONFIG_FIELD(Levels);
  }
  BaseCardType CardType = BaseCardType::None;
  // Entry k is the price of going from level k to level k + 1.
  std::vector<TableManagerUpgradeLevelInfo> Levels;

  int MaxLevel() const { return static_cast<int>(Levels.size()); }
};

// One upgrade table per BaseCardType of a packing table, shared by all malls.
struct CommonStockTablesManagersUpgradesConfig {
  FIELDS(CommonStockTablesManagersUpgradesConfig) {
    CONFIG_FIELD(TableManagersConfigInfo);
    f.Check(&CommonStockTablesManagersUpgradesConfig::FindMistake);
  }
  std::vector<TableManagerUpgradesConfigInfo> TableManagersConfigInfo;

  // Logs an error and returns null if there is none.
  const TableManagerUpgradesConfigInfo* TryGetTableManagerConfigInfo(BaseCardType cardType) const;
  std::string FindMistake() const;
};

// The effects must deactivate their own object when they end.
struct StockUpgradeVfxConfig {
  FIELDS(StockUpgradeVfxConfig) {
    CONFIG_FIELD(DefaultVfxPrefab).Required();
    CONFIG_FIELD(KeyLevelVfxPrefab).Required();
    CONFIG_FIELD(DefaultVfxPrefabPoolSize).Range(1, 100);
  }
  TemplateRef<SceneObject> DefaultVfxPrefab;
  TemplateRef<SceneObject> KeyLevelVfxPrefab;
  int DefaultVfxPrefabPoolSize = 1;
};

}  // namespace Tidewell
