/*
 * Describes the warehouse's authored data to the config system, checks it and answers lookups in
 * it. The DescribeFields methods register the fields with their limits, and some also register a
 * FindMistake method, which returns an empty text if it finds nothing wrong. The lookups share
 * FindFirst, a linear search that returns a pointer into the config's own vector, so what they
 * hand out lasts only while that vector is neither changed nor destroyed. A missing condition is
 * reported by null alone, while the other searches by id or card type also log an error on a miss.
 */
#include "game/mall/stock/StockConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/mall/config/OldMallConfigsProviderService.h"

namespace Tidewell {
namespace {

// The projection names the member to compare with the key. If several entries match, the first in
// authored order wins.
template <class T, class Key, class Projection>
const T* FindFirst(const std::vector<T>& items, const Key& key, Projection projection) {
  const auto found = std::ranges::find(items, key, projection);
  return found == items.end() ? nullptr : &*found;
}

}  // namespace

void FuelConverterUpgradeAreaConditionConfigModel::DescribeFields(
    FieldList<FuelConverterUpgradeAreaConditionConfigModel>& f) {
  // TryGetFuelConverterUpgradeAreaCondition finds the entry by this id, so an entry without one
  // could not be reached.
  CONFIG_FIELD(OrderId).Required();
  CONFIG_FIELD(ConditionData);
}

// ---- staff

void StockStaffUpgradesConfigData::StaffUpgradeConditionConfigData::DescribeFields(
    FieldList<StaffUpgradeConditionConfigData>& f) {
  // Counted from 1, while callers of TryGetConditionData count from 0; that method adds the 1.
  CONFIG_FIELD(UpgradeLevel).Range(1, 1000);
  CONFIG_FIELD(ManagerTargetLevel);
}

void StockStaffUpgradesConfigData::DescribeFields(FieldList<StockStaffUpgradesConfigData>& f) {
  FIELD(_staffConfigModel);
  FIELD(_speedPrices);
  FIELD(_capacityPrices);
  FIELD(_employeePrices);
  FIELD(_speedUpgradeConditions);
  FIELD(_capacityUpgradeConditions);
  FIELD(_employeeUpgradeConditions);
  // The check compares the lengths of several lists with the staff model, which a range on a
  // single field cannot express.
  f.Check(&StockStaffUpgradesConfigData::FindMistake);
}

// Each price list must be at least as long as the upgrades it pays for: with MaxEmployeesCount 3,
// two employee prices are a mistake, while three or four pass. Spare prices are allowed.
std::string StockStaffUpgradesConfigData::FindMistake() const {
  const bool isPriced = _speedPrices.size() >= _staffConfigModel.SpeedUpgrades.size() &&
                        _capacityPrices.size() >= _staffConfigModel.CapacityUpgrades.size() &&
                        std::ssize(_employeePrices) >= _staffConfigModel.MaxEmployeesCount;
  return isPriced ? "" : "a staff upgrade has no price";
}

// A wrong shop type is only reported. There is a single staff model here, so the caller gets it
// either way and needs no null check.
const StaffConfigModel* StockStaffUpgradesConfigData::GetStaffConfigModelByShopType(ShopTypes shopType) const {
  if (shopType != OldMallConfigsProviderService::CurrentMallStockType())
    CoreLogger::LogError("StockStaffUpgradesConfigData", Format("Not supported shop type '{0}'", shopType));
  return &_staffConfigModel;
}

const ManagerLevelDynamicConditionData::Serializable* StockStaffUpgradesConfigData::TryGetConditionData(
    StaffUpgradeType upgradeType, BuyShopZoneId /*shopZoneId*/, int targetLevel) const {
  // The lists are passed in the order speed, capacity, employees, here and in GetUpgradePrice.
  // Keep the two calls alike.
  const auto& conditions =
      ByType(upgradeType, _speedUpgradeConditions, _capacityUpgradeConditions, _employeeUpgradeConditions);
  // The level counted from 0 becomes one counted from 1: targetLevel 0 looks for the entry with
  // UpgradeLevel 1. Entries may stand in any order and may skip levels; a skipped level gives
  // null.
  const auto* entry = FindFirst(conditions, targetLevel + 1, &StaffUpgradeConditionConfigData::UpgradeLevel);
  return entry ? &entry->ManagerTargetLevel : nullptr;
}

StaffPriceModel StockStaffUpgradesConfigData::GetUpgradePrice(StaffUpgradeType upgradeType,
                                                              BuyShopZoneId /*shopZoneId*/, int targetLevel) const {
  const auto& prices = ByType(upgradeType, _speedPrices, _capacityPrices, _employeePrices);
  // Must come before the cast below, which would turn a negative level into a huge index. Unlike
  // the condition lookup, this one uses the level as it is, so level 0 takes the first price. A
  // level that fails the check gives a default StaffPriceModel.
  if (!CheckPriceIndex(targetLevel, prices.size())) return {};
  const StaffPriceConfigData& price = prices[static_cast<std::size_t>(targetLevel)];
  return {price.CoinsPrice, price.RewardsCount};
}

// ---- StockConfig

void StockConfig::DescribeFields(FieldList<StockConfig>& f) {
  CONFIG_FIELD(PlayerCameraDistanceMultiplier).Range(0.1, 10);
  CONFIG_FIELD(MetaCurrencyStackHighlightVfxPrefab);
  // Registered under a name that differs from the member's, so renaming the member does not
  // require a change here.
  FIELD(ConditionData).Name("_conditionInfo");
  CONFIG_FIELD(Price).Range(0, 2e9);
  CONFIG_FIELD(Exp).Range(0, 1e6);
  CONFIG_FIELD(CommonPriceCoefficient).Range(0, 1e6);
  CONFIG_FIELD(FuelConverters).Tip("without the starting converter");
  CONFIG_FIELD(FuelConvertersUpgradeAreaConditions);
  CONFIG_FIELD(PackingTablesViewData);
  CONFIG_FIELD(PackingTables);
  CONFIG_FIELD(PackingTableCashiers);
  CONFIG_FIELD(HrRooms).Tip("never paid for; they appear when nothing blocks them");
  CONFIG_FIELD(StockUpgradeAreaConditionData);
  CONFIG_FIELD(BuyPreviewModel);
  CONFIG_FIELD(BaseStockLevelUpgradeCost).Range(0, 2e9);
  CONFIG_FIELD(UpgradeLevelsRanges);
  CONFIG_FIELD(StaffUpgradesConfigData);
  f.Check(&StockConfig::FindMistake);
}

// Stops at the first mistake, so a second one shows up only after the first is corrected. View
// data is needed for each packing table because its card type and preview are looked up there;
// view data without a table passes.
std::string StockConfig::FindMistake() const {
  for (const ShopElementConfigModel& table : PackingTables) {
    if (!FindFirst(PackingTablesViewData, table.OrderId, &PackingTableViewConfigData::OrderId))
      return "packing table " + table.OrderId + " has no view data";
  }
  for (const StockLevelsRangeData& range : UpgradeLevelsRanges) {
    // The last level of a range is its key level, so an empty range would have none.
    if (range.Levels.empty()) return "a level range has no levels";
  }
  return {};
}

// Returns the config's own list, not a copy.
const std::vector<ShopElementConfigModel>& StockConfig::GetElementsConfigData(ShopElementType type) const {
  switch (type) {
    case ShopElementType::StaffRoom: return HrRooms;
    case ShopElementType::FuelConverter: return FuelConverters;
    case ShopElementType::PackingTable: return PackingTables;
    case ShopElementType::PackingTableCashier: return PackingTableCashiers;
    default: break;
  }
  CoreLogger::LogError(Format("Cannot find elements config data of type {0}", type));
  // Static, because the method returns a reference that must outlive the call. Callers that loop
  // over the result simply find nothing.
  static const std::vector<ShopElementConfigModel> none;
  return none;
}

// A type without a list logs two errors: one from GetElementsConfigData and one here, since the
// search in the empty list misses too.
const ShopElementConfigModel* StockConfig::GetElementConfigData(ShopElementType type,
                                                                const std::string& orderId) const {
  const auto* element = FindFirst(GetElementsConfigData(type), orderId, &ShopElementConfigModel::OrderId);
  if (!element) CoreLogger::LogError(Format("Element model not found. Type = {0}. Order id = {1}", type, orderId));
  return element;
}

const ShopObjectPurchasedConditionData* StockConfig::TryGetFuelConverterUpgradeAreaCondition(
    const std::string& orderId) const {
  const auto* entry =
      FindFirst(FuelConvertersUpgradeAreaConditions, orderId, &FuelConverterUpgradeAreaConditionConfigModel::OrderId);
  return entry ? &entry->ConditionData : nullptr;
}

// None is also the default of CardType, so that result can mean either a missing entry or an entry
// whose card was not set. Only the missing entry is logged.
ConcreteCardType StockConfig::ConvertPackingTableOrderIdToTableCardType(const std::string& packingTableOrderId) const {
  if (const auto* table = FindFirst(PackingTablesViewData, packingTableOrderId, &PackingTableViewConfigData::OrderId))
    return table->CardType;
  CoreLogger::LogError("StockConfig",
                       "Cannot map " + packingTableOrderId + " packing table order id to manager card type");
  return ConcreteCardType::None;
}

// The inverse of ConvertPackingTableOrderIdToTableCardType as long as each card type stands in one
// entry, since the first match wins.
std::string StockConfig::ConvertTableCardTypeToPackingTableOrderId(ConcreteCardType cardType) const {
  if (const auto* table = FindFirst(PackingTablesViewData, cardType, &PackingTableViewConfigData::CardType))
    return table->OrderId;
  CoreLogger::LogError("StockConfig", Format("Cannot map {0} manager card type to packing table order id", cardType));
  return {};
}

const ConverterPreviewConfigData* StockConfig::GetStockTablePreviewDataByCardType(ConcreteCardType cardType) const {
  if (const auto* table = FindFirst(PackingTablesViewData, cardType, &PackingTableViewConfigData::CardType))
    return &table->PreviewData;
  CoreLogger::LogError("StockConfig", Format("Cannot get icon for stock table with {0} manager card id", cardType));
  return nullptr;
}

// ---- table managers and effects

const TableManagerUpgradesConfigInfo* CommonStockTablesManagersUpgradesConfig::TryGetTableManagerConfigInfo(
    BaseCardType cardType) const {
  const auto* table = FindFirst(TableManagersConfigInfo, cardType, &TableManagerUpgradesConfigInfo::CardType);
  if (!table) Log::Error(Format("No configuration found for card type: {0}", cardType));
  return table;
}

std::string CommonStockTablesManagersUpgradesConfig::FindMistake() const {
  for (const TableManagerUpgradesConfigInfo& table : TableManagersConfigInfo) {
    // The search returns the first entry with this card type, so a later duplicate finds an entry
    // other than itself. With the cards A, B, A, the third entry finds the first one and the
    // addresses differ. The loop must go by reference: the address of a copy would never match.
    if (FindFirst(TableManagersConfigInfo, table.CardType, &TableManagerUpgradesConfigInfo::CardType) != &table)
      return "there are two tables for " + EnumName(table.CardType);
  }
  return {};
}

}  // namespace Tidewell
