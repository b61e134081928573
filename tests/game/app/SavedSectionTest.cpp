/*
 * Checks how saved sections are written, read back, migrated and cleared. Load fills a new section
 * from JSON and then calls SectionLoaded, where older data is brought up to date; Save turns a
 * section into text, and many checks compare such texts. Errors reported on the way gather in the
 * fixture's problems list, which some tests expect to be empty and others match message by
 * message. The last two tests call the hex data and the offer tracker directly.
 */
#include "engine/data/JsonText.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/common/InappLimitedOffersCountTracker.h"
#include "game/store/common/InappShopProfile.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class SavedSectionTests : public TestApplication {
 protected:
  SavedSectionTests() { BuildAs("2.0.0"); }

  // Reads a section the way the profile service does.
  template <class Section>
  Ref<Section> Load(const std::string& text) {
    auto section = New<Section>();
    EXPECT_THAT(ReadJson(text, *section, JsonMode::Fill), IsEmpty());
    // Has to follow the read, since migration works on the values and the Version just read. A
    // section that came from a text gets false here, while the round trip below passes true for
    // one made in code. The qualified name calls the base class's function without virtual
    // dispatch.
    section->ProfileSection::SectionLoaded(false);
    return section;
  }
  template <class Section>
  static std::string Save(const Section& section) {
    return WriteJson(section, JsonMode::Fill);
  }
};

TEST_F(SavedSectionTests, EverySectionSurvivesASaveAndLoad) {
  auto comesBack = [&]<class Section>(Section& section) {
    section.ProfileSection::SectionLoaded(true);
    // Comparing texts spares the sections an equality operator, but a field that is never written
    // would be missing from both sides. The literal texts further down therefore pin the format
    // itself.
    EXPECT_EQ(Save(*Load<Section>(Save(section))), Save(section));
  };
  auto currencies = New<CurrencyProfile>();
  currencies->CurrentGoldValue = 5;
  currencies->RewardsProgress["video"] = 2;
  currencies->ManagerCardsInInventory[BaseCardType::StockIkeaTableTools] = 1;
  comesBack(*currencies);
  EXPECT_EQ(Save(*currencies),
            R"({"Version":"2.0.0","CurrentGoldValue":5,"CurrentHardCurrencyValue":0,"CurrentMetaCurrencyValue":0,)"
            R"("CurrentCoinsCurrencyValue":0,"RewardsProgress":{"video":2},)"
            R"("ManagerCardsInInventory":{"StockIkeaTableTools":1}})");

  auto map = New<MetaMapProgressProfile>();
  map->HexMapState.TotalHexesBoughtCount = 3;
  map->HexMapState.CurrentHexesStatesInArea = {{HexState::Bought}, {HexState::CanBuy}};
  // The six arguments are the limits for coins, money and meta, then the production of each in the
  // same order: 1 ends up in CurrentCapacityLimit and 4 in CurrentCoinsProduction.
  map->ShopHexesProgress.emplace_back(1, 2, 3, 4, 5, 6).LastProductionStartTime = Noon;
  map->GetStockHexProfileData(1).CurrentRangeIndex = 4;
  comesBack(*map);
  EXPECT_THAT(Save(*map),
              HasSubstr(R"("ShopHexesProgress":[{"CurrentRangeIndex":0,"CurrentLevelIndex":-1,)"
                        R"("LastProductionStartTime":"2026-06-15T12:00:00Z","CurrentCoinsProduction":4,)"
                        R"("CurrentMoneyProduction":5,"CurrentMetaProduction":6,"ProducedCoinsToCollect":0,)"
                        R"("ProducedMoneyToCollect":0,"ProducedMetaToCollect":0,"CurrentCapacityLimit":1,)"
                        R"("CurrentMoneyCapacityLimit":2,"CurrentMetaCapacityLimit":3}])"));

  auto activities = New<ActivitiesProfile>();
  activities->BrokeObjectData.Initialize(BuyShopZoneId::Ikea, ShopElementType::Cashbox, 2);
  activities->HexBreakdownProfileData.HexType = HexType::Shop;
  activities->HexBreakdownProfileData.HexGridCellPos = {1, -2, 0};
  comesBack(*activities);
  EXPECT_THAT(Save(*activities), HasSubstr(R"({"HexType":{"Value":3},"HexGridCellPos":{"x":1,"y":-2,"z":0}})"));

  auto shop = New<InappShopProfile>();
  shop->FreeCrystalsLastCollectTime = Noon;
  shop->SpecialOfferProfileData.SetOfferActiveState(2, Noon);
  shop->DailyAdSlotDeal.emplace().Amount = 7;
  shop->NotHandledPurchases.push_back({.ProductName = "money_box", .Price = Decimal(4.99)});
  comesBack(*shop);

  auto stock = New<StockProfile>();
  stock->StockOrdersProgress["gate"].emplace_back("Products/Bread", 12).CurrentValue = 3;
  // The map holds shared properties rather than numbers, and each is written as an object around
  // its value, so level 2 becomes {"Value":2}.
  stock->TableManagersLevelProgress.Set(BaseCardType::StockBarTable, std::make_shared<Property<int>>(2));
  comesBack(*stock);
  EXPECT_THAT(Save(*stock), HasSubstr(R"("TableManagersLevelProgress":{"StockBarTable":{"Value":2}})"));

  auto old = New<OldPlayerProgressProfile>();
  old->CurrentBuiltShops.Add({BuyShopZoneId::First, ShopTypes::Burger});
  old->StaffProgress[ShopTypes::Burger].SpeedProgress = 1;
  old->BuffTimers[BuffType::Speed] = Noon;
  old->LastPlayerPosition = {1, 0, 2.5f};
  old->ConvertersUpgrades["oven"].Timer = TimeSpan::FromSeconds(90);
  comesBack(*old);
  // Nothing above sets this time, so the noon in the text is filled in by the section itself.
  EXPECT_THAT(Save(*old), HasSubstr(R"("LocationPlayedTimeInfo":{"_gameTime":0,"_realTime":"2026-06-15T12:00:00Z"})"));

  auto shops = New<CurrentShopProgressProfile>();
  shops->CurrentShopStaffProgress.Add("room");
  comesBack(*shops);
  comesBack(*New<GameAnalyticsProfile>());
}

TEST_F(SavedSectionTests, LoadingKeepsSubscribersAndNotifiesThem) {
  auto shop = New<InappShopProfile>();
  std::vector<int> heard;
  // Subscribing reports the current value at once, so the list begins with 0 before anything is
  // read. The load must then assign 4 to the same property; a new property in its place would
  // leave this subscriber silent.
  auto listening = shop->DailyRewardsCollectedCount.Subscribe([&](int count) { heard.push_back(count); });
  ReadJson(R"({"DailyRewardsCollectedCount": {"Value": 4}, "DailyAdSlotDeal": null, "Unknown": 1})", *shop,
           JsonMode::Fill);
  EXPECT_THAT(heard, ElementsAre(0, 4));
  EXPECT_FALSE(shop->DailyAdSlotDeal);
}

TEST_F(SavedSectionTests, ClearLevelDataResetsOnlyPerLevelValues) {
  auto currencies = New<CurrencyProfile>();
  // All four balances start at the same 50, so the text shows which one belongs to the level: only
  // CurrentGoldValue falls to 0.
  currencies->CurrentGoldValue = currencies->CurrentHardCurrencyValue = currencies->CurrentMetaCurrencyValue =
      currencies->CurrentCoinsCurrencyValue = 50;
  currencies->RewardsProgress["video"] = 2;
  currencies->ClearLevelData();
  EXPECT_THAT(Save(*currencies), HasSubstr(R"("CurrentGoldValue":0,"CurrentHardCurrencyValue":50,)"
                                           R"("CurrentMetaCurrencyValue":50,"CurrentCoinsCurrencyValue":50,)"
                                           R"("RewardsProgress":{"video":2})"));

  auto activities = New<ActivitiesProfile>();
  // Index 0 is a valid place, so IsValid can't depend on an index above zero.
  activities->BrokeObjectData.Initialize(BuyShopZoneId::First, ShopElementType::Cashbox, 0);
  activities->HexBreakdownProfileData.HexType = HexType::Shop;
  EXPECT_TRUE(activities->BrokeObjectData.IsValid());
  // Clears the broken object but keeps the hex breakdown, which still loads for the Shop type it
  // was given and not for Mall.
  activities->ClearLevelData();
  EXPECT_FALSE(activities->BrokeObjectData.IsValid());
  EXPECT_TRUE(activities->HexBreakdownProfileData.IsValidForActivityLoad(HexType::Shop));
  EXPECT_FALSE(activities->HexBreakdownProfileData.IsValidForActivityLoad(HexType::Mall));

  // These two sections are reset completely, except for the manager levels.
  auto stock = New<StockProfile>();
  stock->StockLevelProgress.CurrentLevelIndex = 3;
  stock->StaffProgress.EmployeeProgress = 2;
  stock->BuiltPackingTables.Add("table");
  stock->StockOrdersProgress["gate"].emplace_back("Products/Bread", 12);
  stock->OrderCompleteDate["gate"] = Noon;
  stock->ClearLevelData();
  // Comparing with a new section covers each written field, even those not filled above.
  EXPECT_EQ(Save(*stock), Save(*New<StockProfile>()));
  // Set only after that comparison, because manager levels outlive the clearing and would make the
  // texts differ.
  stock->TableManagersLevelProgress.Set(BaseCardType::StockBarTable, std::make_shared<Property<int>>(2));
  stock->ClearLevelData();
  EXPECT_EQ(stock->TableManagersLevelProgress.Count(), 1u);

  auto shops = New<CurrentShopProgressProfile>();
  shops->CurrentShopCashboxProgress.Add("desk");
  shops->CurrentShopFoodTruckConverterProgress.Add("truck");
  shops->ClearLevelData();
  EXPECT_EQ(Save(*shops), Save(*New<CurrentShopProgressProfile>()));
}

TEST_F(SavedSectionTests, OlderVersionsAreMigrated) {
  // Migration moves the entries in their order into the new list, wraps each plain index as an
  // object, so 2 becomes {"Value":2}, and leaves the old list empty.
  auto map = Load<MetaMapProgressProfile>(
      R"({"Version": "1.8.0", "StockHexesProgress": [{"CurrentRangeIndex": 2}, {"CurrentRangeIndex": 0}]})");
  EXPECT_THAT(Save(*map), HasSubstr(R"("StockHexesProgress":[],"StockHexesProgressNew":)"
                                    R"([{"CurrentRangeIndex":{"Value":2}},{"CurrentRangeIndex":{"Value":0}}])"));

  // A stock progress of 0 counts as paid off, so migration adds the storage's stock to the built
  // shops. Cloth moves to the new map with its range and level wrapped, while the buff of 30 stays
  // a plain number.
  auto old = Load<OldPlayerProgressProfile>(
      R"({"Version": "1.4.0", "StockPurchaseProgress": {"stock": 0},
          "ShopsLevelsProgress": {"Cloth": {"CurrentRangeIndex": 1, "CurrentLevelIndex": 4, "CurrentIncomeBuffPercent": 30}}})");
  EXPECT_THAT(old->CurrentBuiltShops.Items(), ElementsAre(ShopProgressModel{BuyShopZoneId::Storage, ShopTypes::Stock}));
  EXPECT_THAT(Save(*old),
              HasSubstr(R"("ShopsLevelsProgress":{},"ShopsLevelsProgressNew":{"Cloth":{"CurrentRangeIndex":)"
                        R"({"Value":1},"CurrentLevelIndex":{"Value":4},"CurrentIncomeBuffPercent":30}})"));
  EXPECT_THAT(problems, IsEmpty());

  // The stock is not bought yet, and there is one entry too many.
  old = Load<OldPlayerProgressProfile>(R"({"Version": "1.4.0", "StockPurchaseProgress": {"stock": 250, "other": 0}})");
  EXPECT_TRUE(old->CurrentBuiltShops.IsEmpty());
  EXPECT_THAT(problems, ElementsAre(HasSubstr(R"(now founded "StockPurchaseProgress.Count"=2)")));

  // If both the old and the new list have data, neither is discarded.
  problems.clear();
  map = Load<MetaMapProgressProfile>(
      R"({"Version": "1.8.0", "StockHexesProgress": [{}], "StockHexesProgressNew": [{"CurrentRangeIndex": {"Value": 7}}]})");
  EXPECT_EQ(map->StockHexesProgress.size(), 1u);
  // The 7 comes from the new list, so this getter doesn't look at the old one even when that still
  // has an entry.
  EXPECT_EQ(map->GetStockHexProfileData(0).CurrentRangeIndex, 7);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("<MigrateTo_1_9_0> unexpected behaviour")));
}

TEST_F(SavedSectionTests, HexDataKeepsThreeCurrenciesAndRejectsOthers) {
  using enum ConsumableCurrencyTypes;
  CurrencyProducerHexProfileData hex(1, 2, 3, 4, 5, 6);
  // Update adds to the stored value while Set replaces it. For Money the limit goes from 2 to 12,
  // production from 5 to 4 and the produced amount to 200. As the starting numbers all differ,
  // values swapped between currencies would show.
  for (auto [currency, limit, production] :
       {std::tuple(Coins, 1, 4), std::tuple(Money, 2, 5), std::tuple(Meta, 3, 6)}) {
    hex.UpdateCapacityLimit(currency, 10);
    hex.UpdateProductionValue(currency, -1);
    hex.SetProducedCurrencyValue(currency, limit * 100);
    EXPECT_EQ(hex.GetCapacityLimit(currency), limit + 10);
    EXPECT_EQ(hex.GetProductionValue(currency), production - 1);
    EXPECT_EQ(hex.GetProducedCurrencyValue(currency), limit * 100);
  }
  EXPECT_THAT(problems, IsEmpty());
  // A currency without a slot is reported instead of throwing, and the getter falls back to 0. The
  // two messages are expected in the order of these calls.
  hex.UpdateCapacityLimit(Crystals, 5);
  EXPECT_EQ(hex.GetProductionValue(None), 0);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot set capacity limit value for Crystals currency type!"),
                                    HasSubstr("Cannot get production value for None currency type!")));
}

TEST_F(SavedSectionTests, LimitedOffersCountIncludesOnlyActiveOffers) {
  auto shop = New<InappShopProfile>();
  InappLimitedOffersCountTracker tracker;
  tracker.Construct(*shop);
  EXPECT_EQ(tracker.GetActiveLimitedOffersCount(), 0);
  shop->SpecialOfferProfileData.SetOfferActiveState(2, Noon);
  shop->PiggyBankProfileData.ActivatedDate = Noon;
  shop->InappMonthlyCardProfileData.LastCardStartTime = Noon;
  EXPECT_EQ(tracker.GetActiveLimitedOffersCount(), 3);
  // Cooldown ends the special offer and completion ends the piggy bank, which leaves the monthly
  // card: 3 - 2 = 1. The index of the last offer survives the cooldown.
  shop->SpecialOfferProfileData.SetCooldownState(Noon);
  shop->PiggyBankProfileData.IsCompleted = true;
  EXPECT_EQ(tracker.GetActiveLimitedOffersCount(), 1);
  EXPECT_EQ(shop->SpecialOfferProfileData.LastActiveSpecialOfferIndex, 2);
}

}  // namespace
}  // namespace Tidewell
