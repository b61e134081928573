/*
 * Defines the save section of the mall mode with the records it stores. Its data is public, and
 * the ILevelProgress getters expose part of it to code that does not know this class. Shop levels
 * exist in two forms: the plain one is read from older saves, and the migration copies it into the
 * observable one. Loading runs through SectionLoaded and Migrations, which adjust the fields in
 * place.
 */
#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/saves/PlayedTimeInfo.h"
#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/foundation/saves/PlayerUpgradesSaveData.h"
#include "game/foundation/saves/TakenProduct.h"
#include "game/interactive/objects/ShopObjectProfileData.h"
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {

// Upgrade state of one converter, stored by string id in ConvertersUpgrades.
struct ProductsConverterUpgradeProfileData {
  FIELDS(ProductsConverterUpgradeProfileData) {
    FIELD(CurrentRangeIndex).NonNegative();
    FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
    FIELD(CapacityLimit).NonNegative();
    FIELD(Timer);
  }
  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = 0;
  int CapacityLimit = 0;
  TimeSpan Timer;
};

// Before version 1.9.0; see ShopLevelSaveDataNew.
struct ShopLevelSaveData {
  FIELDS(ShopLevelSaveData) {
    FIELD(CurrentRangeIndex).NonNegative();
    // The lower limit is -1 because that is the value before the first level is bought.
    FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
    FIELD(CurrentIncomeBuffPercent).NonNegative();
  }
  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = -1;
  int CurrentIncomeBuffPercent = 0;
};

// Holds the same three values as ShopLevelSaveData. The two indices can be observed; the income
// percentage is a plain number, so a change to it notifies nobody.
struct ShopLevelSaveDataNew {
  FIELDS(ShopLevelSaveDataNew) {
    FIELD(CurrentRangeIndex).NonNegative();
    FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
    FIELD(CurrentIncomeBuffPercent).NonNegative();
  }
  Property<int> CurrentRangeIndex;
  Property<int> CurrentLevelIndex{-1};  // -1: no level bought in this range
  int CurrentIncomeBuffPercent = 0;
};

// Saved progress of the mall mode; farms use PlayerProgressProfile. The `*PurchaseProgress` maps hold the remaining
// price by purchase area id.
class OldPlayerProgressProfile : public ProfileSection, public ILevelDataProfile, public ILevelProgress {
 public:
  OldPlayerProgressProfile();
  PROFILE_SECTION(OldPlayerProgressProfile);
  void ClearLevelData() override;

  // This getter and the others that return a reference hand out the stored data itself, so
  // whatever the caller changes is changed in the profile.
  OrderedMap<std::string, int>& GetMoneyStackProgress() override { return MoneyStackProgress; }
  OrderedMap<BuffType, DateTime>& GetBuffTimers() override { return BuffTimers; }
  Tidewell::PlayerUpgradesSaveData& GetPlayerUpgradesSaveData() override { return PlayerUpgradesSaveData; }
  // The caller may also set or empty the optional through this reference.
  std::optional<glm::vec3>& GetLastPlayerPosition() override { return LastPlayerPosition; }
  OrderedMap<std::string, DateTime>& GetPurchaseAreaOpeningTimes() override {
    return TimeActivatePurchasingNotBoughtPurchaseArea;
  }
  PlayedTimeInfo& GetLocationPlayedTimeInfo() override { return LocationPlayedTimeInfo; }
  // The finished state has no field of its own; it is GoToNextMall under another name.
  bool IsLevelFinished() const override { return GoToNextMall; }
  void SetLevelFinished(bool isFinished) override { GoToNextMall = isFinished; }

  bool IsEntranceUnlocked = false;
  int MaxPurchaseZoneCostBought = 0;
  Property<int> LevelsPassedCount;  // superseded by CommonProfile::LevelsPassedCount
  // Also holds the warehouse, as Storage with type Stock; MigrateTo_1_5_0 adds it for older saves.
  ReactiveList<ShopProgressModel> CurrentBuiltShops;
  ReactiveList<ShopTypes> FullyUpgradedShops;
  OrderedMap<std::string, int> CurrentStandsProgress;
  OrderedMap<ShopTypes, StaffProgressModel> StaffProgress;
  ReactiveMap<BaseCardType, std::shared_ptr<Property<int>>> ManagersLevelProgress;
  // An area that costs 500 and has received 200 is stored as 300, and 0 means fully paid.
  OrderedMap<std::string, int> ZonesPurchaseProgress;
  OrderedMap<std::string, int> ShopPurchaseProgress;
  OrderedMap<std::string, int> StockPurchaseProgress;
  OrderedMap<std::string, int> StockShopTablePurchaseProgress;
  OrderedMap<BuffType, DateTime> BuffTimers;
  OrderedMap<std::string, int> MoneyStackProgress;
  // The type is written with its namespace because the member has the same name and would
  // otherwise hide it.
  Tidewell::PlayerUpgradesSaveData PlayerUpgradesSaveData;
  Tidewell::PlayerExpLevel PlayerExpLevel;
  PlayerSkinsSaveData PlayerSkinsData;
  OrderedMap<std::string, std::vector<int>> PickupWeights;
  OrderedMap<ShopTypes, ShopLevelSaveData> ShopsLevelsProgress;  // read from older saves; empty since 1.9.0
  // Changing a level alters the shared object and leaves the map entry in place, so whoever holds
  // the pointer keeps seeing the current level.
  ReactiveMap<ShopTypes, std::shared_ptr<ShopLevelSaveDataNew>> ShopsLevelsProgressNew;
  OrderedMap<std::string, ConverterPendingModificationProfileData> ConvertersPendingModifications;
  OrderedMap<std::string, ProductsConverterUpgradeProfileData> ConvertersUpgrades;
  OrderedMap<std::string, ShopObjectProfileData> ShopObjectFillStates;
  // The counts are stored by storage id, and SectionLoaded uses them to correct
  // ShopObjectFillStates.
  Tidewell::TakenProducts TakenProducts;  // only from the outcome zones of converters
  OrderedMap<std::string, DateTime> TimeActivatePurchasingNotBoughtPurchaseArea;
  // Empty as long as no position is stored, and again after ClearLevelData.
  std::optional<glm::vec3> LastPlayerPosition;
  DateTime LastTimeActivityForCalculateOfflineIncome;
  bool GoToNextMall = false;
  // Has its start values from the constructor, which takes the current time from InternetTime.
  PlayedTimeInfo LocationPlayedTimeInfo;

 protected:
  void SectionLoaded() override;
  // The returned steps are bound to this object, so they must not be run after it is gone.
  std::vector<BumpToVersion> Migrations() override;

 private:
  void MigrateTo_1_5_0();
  void MigrateTo_1_9_0();
};

}  // namespace Tidewell
