/*
 * Describes the saved mall progress, resets the part that belongs to one level and brings older
 * saves up to date. The migrations turn the warehouse purchase into a built shop and move shop
 * levels into their observable form. SectionLoaded returns taken products to the storages they
 * came from. A new field has to be registered in DescribeSection and, if it belongs to one level,
 * also reset in ClearLevelData.
 */
#include "game/mall/saves/OldPlayerProgressProfile.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

OldPlayerProgressProfile::OldPlayerProgressProfile() : LocationPlayedTimeInfo(0, InternetTime::UtcNow()) {}

void OldPlayerProgressProfile::DescribeSection(FieldList<OldPlayerProgressProfile>& f) {
  FIELD(IsEntranceUnlocked);
  FIELD(MaxPurchaseZoneCostBought).Range(0, INT32_MAX);
  FIELD(LevelsPassedCount).NonNegative();
  FIELD(CurrentBuiltShops);
  FIELD(FullyUpgradedShops);
  FIELD(CurrentStandsProgress).NonNegative();
  FIELD(StaffProgress);
  FIELD(ManagersLevelProgress).NonNegative();
  FIELD(ZonesPurchaseProgress).Range(0, INT32_MAX);
  FIELD(ShopPurchaseProgress).Range(0, INT32_MAX);
  FIELD(StockPurchaseProgress).Range(0, INT32_MAX);
  FIELD(StockShopTablePurchaseProgress).Range(0, INT32_MAX);
  FIELD(BuffTimers);
  FIELD(MoneyStackProgress).Range(0, INT32_MAX);
  FIELD(PlayerUpgradesSaveData);
  FIELD(PlayerExpLevel);
  FIELD(PlayerSkinsData);
  FIELD(PickupWeights).NonNegative();
  // The old map has to stay registered, or MigrateTo_1_9_0 would find nothing to convert.
  FIELD(ShopsLevelsProgress);
  FIELD(ShopsLevelsProgressNew);
  FIELD(ConvertersPendingModifications);
  FIELD(ConvertersUpgrades);
  FIELD(ShopObjectFillStates);
  FIELD(TakenProducts).NonNegative();
  FIELD(TimeActivatePurchasingNotBoughtPurchaseArea);
  FIELD(LastPlayerPosition).Range(-1e6, 1e6);
  FIELD(LastTimeActivityForCalculateOfflineIncome);
  FIELD(GoToNextMall);
  FIELD(LocationPlayedTimeInfo);
}

// Levels passed, manager levels, experience, skins and pickup weights outlast the level. The
// finished flag and the played time are not touched here either.
void OldPlayerProgressProfile::ClearLevelData() {
  IsEntranceUnlocked = false;
  MaxPurchaseZoneCostBought = 0;
  CurrentBuiltShops.Clear();
  FullyUpgradedShops.Clear();
  CurrentStandsProgress.Clear();
  StaffProgress.Clear();
  ZonesPurchaseProgress.Clear();
  ShopPurchaseProgress.Clear();
  StockPurchaseProgress.Clear();
  StockShopTablePurchaseProgress.Clear();
  BuffTimers.Clear();
  MoneyStackProgress.Clear();
  PlayerUpgradesSaveData.Clear();
  ShopsLevelsProgress.Clear();
  ShopsLevelsProgressNew.Clear();
  ConvertersPendingModifications.Clear();
  ConvertersUpgrades.Clear();
  ShopObjectFillStates.Clear();
  TakenProducts.Clear();
  TimeActivatePurchasingNotBoughtPurchaseArea.Clear();
  // Leaves no position at all, which differs from a position at the origin.
  LastPlayerPosition.reset();
  LastTimeActivityForCalculateOfflineIncome = {};
}

void OldPlayerProgressProfile::SectionLoaded() {
  for (auto& [storageId, count] : TakenProducts) {
    // Taken by reference, so the assignment changes the saved fill itself.
    Property<int>& fill = ShopObjectFillStates[storageId].CurrentFill;
    fill = PutBack(fill, count);
  }
}

std::vector<BumpToVersion> OldPlayerProgressProfile::Migrations() {
  return {{"1.5.0", [this] { MigrateTo_1_5_0(); }}, {"1.9.0", [this] { MigrateTo_1_9_0(); }}};
}

// Since 1.5.0 the warehouse is saved as a built shop.
void OldPlayerProgressProfile::MigrateTo_1_5_0() {
  if (StockPurchaseProgress.IsEmpty()) return;
  // The value is the price still to pay: 0 means the warehouse is bought and gets its shop entry,
  // while 250 leaves it unbuilt.
  if (StockPurchaseProgress.begin()->second < 1) {
    CurrentBuiltShops.Add({BuyShopZoneId::Storage, ShopTypes::Stock});
  }
  // Only the first entry was looked at above; any further ones are reported, not converted.
  if (StockPurchaseProgress.Count() > 1) {
    CoreLogger::LogError(
        "OldPlayerProgressProfile",
        "Migrate \"MigrateTo_1_5_0\" not processes more than 1 object, now founded " +
            Format("\"{0}.{1}\"={2}", "StockPurchaseProgress", "Count", StockPurchaseProgress.Count()));
  }
}

// Since 1.9.0 shop levels are observable.
void OldPlayerProgressProfile::MigrateTo_1_9_0() {
  if (ShopsLevelsProgress.IsEmpty()) return;
  // With data in both maps neither is touched, so newer levels are not overwritten by old ones.
  if (ShopsLevelsProgressNew.Count() > 0) {
    return CoreLogger::LogError("OldPlayerProgressProfile",
                                "<MigrateTo_1_9_0> unexpected behaviour. Both old ShopsLevelsProgress and new "
                                "ShopsLevelsProgressNew has data!");
  }
  for (const auto& [shop, old] : ShopsLevelsProgress) {
    // Each shop needs an object of its own, because the map stores shared pointers.
    auto level = std::make_shared<ShopLevelSaveDataNew>();
    level->CurrentRangeIndex = old.CurrentRangeIndex;
    level->CurrentLevelIndex = old.CurrentLevelIndex;
    level->CurrentIncomeBuffPercent = old.CurrentIncomeBuffPercent;
    ShopsLevelsProgressNew.Set(shop, std::move(level));
  }
  // Done after the loop, which still reads the map. Once it is empty, another run returns at the
  // first check.
  ShopsLevelsProgress.Clear();
}

}  // namespace Tidewell
