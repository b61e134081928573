#include <regex>

#include "engine/data/JsonText.h"
#include "engine/motion/ModelView.h"
#include "engine/ui/Screen.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/IGameHud.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/level/Level.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/level/Stand.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/progression/PlayerExpSources.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* Progress = "OldPlayerProgressProfile";

std::string Experience(int level, int collected, int claimed) {
  return R"({"PlayerExpLevel": {)" +
         Format(R"("CurrentExpLevelIndex": {0}, "ExpCollectedAtCurrentLevel": {1}, "ClaimedRewardsCount": {2})", level,
                collected, claimed) +
         "}}";
}

// These saves lack the shops that bring offers, which open by themselves and would take the taps.
MallSave TwoShops() { return MallSave().Shops(1).Shop(ShopTypes::Burger); }
MallSave OnlyWithGrocer(MallSave save) {
  return save.With(Progress, R"({"CurrentBuiltShops": [{"PointId": 1, "ShopType": 4}], "FullyUpgradedShops": [4]})");
}

class MallScreens : public MallTest {
 protected:
  void Start(const MallSave& save) {
    save.Write(Folder());
    Restart();
  }
  void Restart() {
    _logged.Dispose();
    mall.reset();
    mall.emplace(Options());
    _logged = mall->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { _events.push_back(event->ToString()); });
  }

  Mall::LevelDecorator& Decorator() { return mall->Get<Mall::LevelDecorator>(); }
  MallZone& Zone() { return *Decorator().RxCreatedZones()[0]; }
  OldPlayerProgressProfile& Saved() { return mall->Get<OldPlayerProgressProfile>(); }
  StaffProgressModel& GrocerStaff() { return Saved().StaffProgress[ShopTypes::FoodMarket]; }
  int Balance(ConsumableCurrencyTypes type) { return mall->Get<CurrencyStorage>().GetCurrencyValue(type); }
  void Give(ConsumableCurrencyTypes type, int amount) {
    mall->Get<CurrencyStorage>().AddCurrency(type, amount, {"test", ""});
    mall->Idle(0.1);
  }
  void GiveCards(BaseCardType type, int count) {
    mall->Get<ManagerCardsStorage>().AddManagerCards(type, count, {"test", ""});
    mall->Idle(0.1);
  }
  std::vector<std::string> Events(const std::string& part) const {
    std::vector<std::string> found;
    std::ranges::copy_if(_events, std::back_inserter(found), [&](const auto& e) { return e.find(part) != e.npos; });
    return found;
  }

  void Tap(const std::string& name) { mall->Tap(name); }
  static bool IsShown(const std::string& name) { return static_cast<bool>(FindElement(name)); }
  static std::string Text(const std::string& name) {
    const FoundElement element = FindElement(name);
    return element ? element.Object->Get<Label>()->Text() : "(hidden)";
  }
  void StandAt(glm::vec3 place, double seconds = 2) {
    mall->Player()->Owner().SetPosition(place);
    mall->Idle(seconds);
  }
  void Pay(const OldBasePurchaseArea& area) { StandAt(area.AreaIndicator().Position(), 4); }
  void StandAt(const Component& building, const std::string& path) {
    const SceneObject* spot = building.Owner().Find(path);
    ASSERT_TRUE(spot) << path;
    StandAt(spot->Position());
  }
  void OpenInGrocer(const std::string& path) { StandAt(*Decorator().Shops().at(0), path); }
  void OpenInWarehouse(const std::string& path) { StandAt(*Decorator().FindStock(), path); }

  std::optional<PlayedMall> mall;

 private:
  std::vector<std::string> _events;
  Subscription _logged;
};

// ---- the screen

TEST_F(MallScreens, LockedButtonsSayWhatOpensThemWithinTheScreen) {
  Start(MallSave());
  for (const char* button : {"Bar/Store", "Bar/Managers", "Bar/Player", "Bar/Map", "FlyingCrystals/Counter"}) {
    SCOPED_TRACE(button);
    Tap(button);
    mall->Idle(0.3);
    ASSERT_TRUE(IsShown("Bar/Locked/Text"));
    EXPECT_NE(Text("Bar/Locked/Text"), "Not open yet");
    const auto bar = FindElement("Bar/Store").Object->Parent()->Get<RectTransform>()->WorldCorners();
    const auto hint = FindElement("Bar/Locked/Text").Object->Get<RectTransform>()->WorldCorners();
    EXPECT_GE(hint[0].x, bar[0].x - 1);
    EXPECT_LE(hint[2].x, bar[2].x + 1);
    EXPECT_FALSE(IsShown("Window"));
  }
}

TEST_F(MallScreens, InAWideWindowButtonsAndLevelLeaveTheMiddleToTheShops) {
  LaunchOptions options = Options();
  options.Size = {1024, 768};
  mall.emplace(options);
  for (const char* name : {"Bar/Map", "Experience"}) {
    const auto corners = FindElement(name).Object->Get<RectTransform>()->WorldCorners();
    EXPECT_LT(corners[2].x, Screen::Size().x / 2) << name;
  }
}

TEST_F(MallScreens, ManagersButtonUnlocksWithACardAndShowsItsDotWhileAManagerCanLevelUp) {
  Start(MallSave().Shops(1).Crystals(5));
  GiveCards(BaseCardType::FoodMarket, 1);
  EXPECT_FALSE(IsShown("Bar/Managers/Badge"));
  GiveCards(BaseCardType::FoodMarket, 1);
  EXPECT_TRUE(IsShown("Bar/Managers/Badge"));
  Give(Crystals, -1);
  EXPECT_FALSE(IsShown("Bar/Managers/Badge"));

  Tap("Bar/Managers");
  EXPECT_TRUE(IsShown("Window"));
}

TEST_F(MallScreens, ManagersButtonShowsItsDotOnceAShopIsBuiltInAMallThatWasEnteredWithCards) {
  Start(MallSave(2)
            .Crystals(5)
            .With("CurrencyProfile", R"({"ManagerCardsInInventory": {"FoodMarket": 2}})")
            .With("CurrentShopProgressProfile", R"({"CurrentShopStaffProgress": ["1"]})"));
  mall->ClosesPopups = true;
  mall->Idle(20);  // until the offers have come and gone
  mall->ClosesPopups = false;
  EXPECT_FALSE(IsShown("Bar/Managers/Badge"));

  Zone().PurchaseZones()[0].Zone->RxShopBought().Send({});
  Tap("Build");
  mall->Idle(1);

  EXPECT_TRUE(IsShown("Bar/Managers/Badge"));
}

TEST_F(MallScreens, CardsAndPlusButtonsSayWhatOpensTheStoreUntilItIsOpen) {
  Start(MallSave().Shops(1));
  GiveCards(BaseCardType::FoodMarket, 1);
  const std::pair<const char*, const char*> cases[] = {{"Bar/Managers", "ShopCards/Cards/Count"},
                                                       {"Bar/Managers", "Purse/FlyingCrystals/Counter"},
                                                       {"Experience/Button", "Purse/FlyingCrystals/Counter"}};
  for (const auto& [window, button] : cases) {
    SCOPED_TRACE(button);
    Tap(window);
    Tap(button);
    EXPECT_THAT(Text("Hint/Bubble"), testing::StartsWith("<b>Store</b>\n"));
    Tap("Window/Close");
    mall->Idle(1);
  }
}

TEST_F(MallScreens, PutBackAppearsWithALoadAndEmptiesTheHands) {
  Start(MallSave().Shops(1));
  EXPECT_FALSE(IsShown("PutBack"));
  const auto& source = Decorator().Shops().at(0)->InfiniteProductsSources().at(0).ShopObject();
  StandAt(source.GetWorkerInteractionPoint().Position());
  ASSERT_GT(mall->Player()->ProductsHolder().ProductsCount(), 0);
  StandAt(Decorator().Shops().at(0)->EnterPosition(), 0.5);

  Tap("PutBack");
  mall->Idle(3);
  EXPECT_EQ(mall->Player()->ProductsHolder().ProductsCount(), 0);
  EXPECT_FALSE(IsShown("PutBack"));
}

TEST_F(MallScreens, EachBoostTakesTheFirstFreeCountdown) {
  Start(MallSave());
  IGameHud& hud = mall->Get<IGameHud>();
  Subject<std::string> speed, capacity;
  hud.StartBuffTimer(BuffType::Speed, speed);
  hud.StartBuffTimer(BuffType::Capacity, capacity);
  capacity.Send("0:42");
  hud.EndBuffTimer(BuffType::Speed);
  EXPECT_FALSE(IsShown("Boosts/1"));
  EXPECT_EQ(Text("Boosts/2/Time"), "0:42");
}

// ---- experience

TEST_F(MallScreens, EntrancePlotAndShelfEarnExperienceThatTheBarCarriesOverALevel) {
  Start(MallSave().Money(1000).With(Progress, R"({"IsEntranceUnlocked": false,
                                                  "ZonesPurchaseProgress": {"ZonePurchase_None_EntranceZone": 100}})"));
  EXPECT_EQ(Text("Experience/Points"), "0/30");
  Pay(Decorator().CurrentLevel()->MallEntrance().EntrancePurchaseArea());
  mall->Idle(2);
  EXPECT_EQ(Text("Experience/Points"), "10/30");
  EXPECT_FALSE(IsShown("Experience/Badge"));

  Pay(*Zone().PurchaseZones().at(0).Zone);
  Tap("Shops/1/Build");
  mall->Idle(3);
  Pay(Decorator().Shops().at(0)->ContainersShopElements().at(0).PurchaseArea());
  mall->Idle(4);

  EXPECT_EQ(Text("Experience/Level"), "1");
  EXPECT_EQ(Text("Experience/Points"), "5/38");
  EXPECT_TRUE(IsShown("Experience/Badge"));
  EXPECT_THAT(Events("Exp Add"),
              ElementsAre(HasSubstr("buy_mall"), HasSubstr("buy_shop"), HasSubstr("buy_object_in_shop")));
  Restart();
  EXPECT_EQ(Text("Experience/Points"), "5/38") << "restored shops earn nothing";
}

TEST_F(MallScreens, ChoiceOfAShopWaitsUntilAWindowOpenedDuringThePaymentIsClosed) {
  Start(MallSave().Shops(1).Money(1000));
  StandAt(Zone().PurchaseZones().at(1).Zone->AreaIndicator().Position(), 0.2);
  Tap("Bar/Player");
  mall->Idle(3);
  EXPECT_LT(Balance(Money), 1000);
  EXPECT_FALSE(IsShown("Shops/1/Build"));
  Tap("Close");
  mall->Idle(1);
  EXPECT_TRUE(IsShown("Shops/1/Build"));
}

TEST_F(MallScreens, StandWarehouseAndTableEarnExperienceUpToTheMaximum) {
  Start(MallSave().Shops(4).Money(5000).With(Progress, Experience(17, 120, 17)));
  mall->ClosesPopups = true;
  Pay(*Zone().Stands().at(0));
  Pay(*Zone().StockPurchaseArea());
  EXPECT_EQ(Saved().PlayerExpLevel.ExpCollectedAtCurrentLevel, 160);
  Pay(Decorator().FindStock()->PackingTables().at(0).PurchaseArea());
  mall->Idle(4);

  EXPECT_THAT(Events("Exp Add"),
              ElementsAre(HasSubstr("buy_stand"), HasSubstr("buy_stock"), HasSubstr("buy_object_in_stock")));
  EXPECT_EQ(Text("Experience/Level"), "18");
  EXPECT_TRUE(IsShown("Experience/Max"));
  EXPECT_FALSE(IsShown("Experience/Points"));
}

TEST_F(MallScreens, BarEndsAtTheSavedExperienceAfterMoreGainsAtOnceThanItHasFlyingLabels) {
  Start(MallSave().Shops(1));
  const Subject<ExpAddRequest>& gains = mall->Get<MallEntranceExpSource>().PlayerExpGainRequested();
  for (int gain = 0; gain < 5; ++gain) gains.Send({"test", 16});
  mall->Idle(5);

  EXPECT_EQ(Text("Experience/Level"), "2");
  EXPECT_EQ(Text("Experience/Points"), "12/46");
}

TEST_F(MallScreens, LevelRewardsAreTakenOneByOneFromAListThatFollowsThem) {
  Start(MallSave().With(Progress, Experience(13, 0, 6)));
  const int capacity = mall->Get<IPlayerStatsInfoProvider>().RxCurrentProductsCapacity();
  const float speed = mall->Get<IPlayerStatsInfoProvider>().RxCurrentMoveSpeed();
  Tap("Experience/Button");
  EXPECT_EQ(Text("Window/Title"), "Level 13");
  for (int claimed = 7; claimed <= 13; ++claimed) {
    Tap("Rewards/Take");
    EXPECT_EQ(Saved().PlayerExpLevel.ClaimedRewardsCount, claimed);
  }
  EXPECT_FALSE(IsShown("Rewards/Take"));
  Tap("Window/Close");
  mall->Idle(2);

  EXPECT_FALSE(IsShown("Experience/Badge"));
  EXPECT_EQ(Text("FlyingCrystals/Counter"), "20");
  EXPECT_EQ(mall->Get<ManagerCardsStorage>().GetCountManagerCards(BaseCardType::FoodMarket), 12);
  EXPECT_FLOAT_EQ(mall->Get<IPlayerStatsInfoProvider>().RxCurrentMoveSpeed(), speed + 0.2f);
  EXPECT_EQ(mall->Get<IPlayerStatsInfoProvider>().RxCurrentProductsCapacity(), capacity);
  EXPECT_TRUE(Saved().PlayerSkinsData.UnlockedSkins.Contains("Sailor"));
}

// ---- choosing a shop

TEST_F(MallScreens, PlotOffersItsUnbuiltShopsAndPreviewsTheSelectedOne) {
  const auto previews = [this] {
    std::vector<std::string> models;
    for (const ModelView* view : Zone().Owner().GetAllInChildren<ModelView>(false))
      if (view->ModelName().ends_with("Room") && !view->Owner().GetInParents<Shop>())
        models.push_back(view->ModelName());
    return models;
  };
  Start(TwoShops().Money(1000));
  Pay(*Zone().PurchaseZones().at(2).Zone);
  EXPECT_EQ(Text("Shops/1/Name"), "Boutique");
  EXPECT_EQ(Text("Shops/2/Name"), "Arcade");
  EXPECT_FALSE(IsShown("Shops/3"));
  EXPECT_THAT(previews(), ElementsAre("BoutiqueRoom"));

  Tap("Shops/2");
  EXPECT_THAT(previews(), ElementsAre("ArcadeRoom"));
  Tap("Shops/2/Build");
  mall->Idle(2);
  EXPECT_THAT(previews(), ElementsAre());
  EXPECT_EQ(Saved().CurrentBuiltShops.Items().back().ShopType, ShopTypes::Games);
}

TEST_F(MallScreens, TapOnAnotherShopWhileTheChoiceClosesChangesNothing) {
  Start(TwoShops().Money(1000));
  Pay(*Zone().PurchaseZones().at(2).Zone);
  Tap("Shops/2");
  const Ref<Button> other(FindElement("Shops/1").Object->Find("Build")->Get<Button>());
  FindElement("Shops/2/Build").Object->Get<Button>()->Click();
  other->Owner().SetActive(true);
  other->Click();
  mall->Idle(2);

  ASSERT_EQ(Saved().CurrentBuiltShops.Count(), 3u);
  EXPECT_EQ(Saved().CurrentBuiltShops.Items().back().ShopType, ShopTypes::Games);
}

// ---- staff and managers

TEST_F(MallScreens, StaffRowSellsForMoneyUntilItIsShortOrAtItsMaximumAlsoWithoutAWorker) {
  Start(MallSave().Shops(1).Money(169));
  OpenInGrocer("StaffRoom/Spot");
  Tap("Speed/Money");
  Tap("Speed/Money");
  EXPECT_EQ(GrocerStaff().SpeedProgress, 1);
  EXPECT_EQ(Balance(Money), 119);

  Give(Money, 1);
  Tap("Speed/Money");
  EXPECT_EQ(Balance(Money), 0);
  EXPECT_TRUE(IsShown("Speed/Max"));
  EXPECT_FALSE(IsShown("Speed/Money"));
  EXPECT_THAT(Events("employee_upgrade"),
              ElementsAre(HasSubstr(R"("FoodMarket_shop")"), HasSubstr(R"("level":2,"currency_upgrade":"Coins")")));
}

TEST_F(MallScreens, StaffRowCountsAdvertisementsAndTheLastOnePays) {
  for (const bool isWarehouse : {false, true}) {
    SCOPED_TRACE(isWarehouse);
    mall.reset();
    Start(OnlyWithGrocer(
        WarehouseSave().Tables(1).Staff(1).Workers(1).With("StockProfile", R"({"BuiltHrRooms": ["1"]})")));
    isWarehouse ? OpenInWarehouse("StaffRoom/Spot") : OpenInGrocer("StaffRoom/Spot");
    const StaffProgressModel& staff = isWarehouse ? mall->Get<StockProfile>().StaffProgress : GrocerStaff();
    for (const char* counter : {"0/2 ads", "1/2 ads"}) {
      EXPECT_EQ(staff.EmployeeProgress, 1);
      EXPECT_EQ(Text("Hire/Advertisement/Text"), counter);
      Tap("Hire/Advertisement");
      mall->WatchAd();
    }
    EXPECT_EQ(staff.EmployeeProgress, 2);
  }
}

TEST_F(MallScreens, ManagerAtTheStaffDoorSaysWhetherCardsOrCrystalsAreMissing) {
  Start(MallSave().Shops(1).Crystals(5));
  GiveCards(BaseCardType::FoodMarket, 1);
  OpenInGrocer("StaffRoom/Spot");
  EXPECT_TRUE(IsShown("Missing/Cards"));
  EXPECT_FALSE(IsShown("Missing/Currency"));
  GiveCards(BaseCardType::FoodMarket, 1);
  Give(Crystals, -1);
  EXPECT_FALSE(IsShown("Missing/Cards"));
  EXPECT_TRUE(IsShown("Missing/Currency"));
}

TEST_F(MallScreens, AdvertisementForAStaffLevelBeginsWithinASecond) {
  Start(MallSave().Shops(1));
  OpenInGrocer("StaffRoom/Spot");
  Tap("Hire/Advertisement");
  EXPECT_TRUE(mall->IdleUntil([] { return IsShown("PlaceholderAd"); }, 1));
}

TEST_F(MallScreens, AdvertisementAskedForJustBeforeThePopupClosesStillBuysOneLevel) {
  Start(MallSave().Shops(1).Workers(1).Money(1000));
  OpenInGrocer("StaffRoom/Spot");
  for (const char* button : {"Speed/Advertisement", "Speed/Advertisement", "Speed/Money", "Window/Close"})
    FindElement(button).Object->Get<Button>()->Click();
  mall->WatchAd();

  EXPECT_FALSE(IsShown("Window"));
  EXPECT_EQ(GrocerStaff().SpeedProgress, 1);
  EXPECT_EQ(Balance(Money), 1000);
}

TEST_F(MallScreens, HiringTheManagerUnlocksAStaffRowEvenWithoutMoney) {
  MallSave().Shops(1).Workers(1).Crystals(5).Write(Folder());
  mall.emplace(Options(), [] {
    ReadJson(R"({"_speedUpgradeConditions": [{"_shopZoneId": "First", "_managerTargetLevel": {"_targetLevel": 1}}]})",
             Assets::Load<StaffUpgradesConfig>("data/mall/city/Staff.json"), JsonMode::Authored);
  });
  OpenInGrocer("StaffRoom/Spot");
  EXPECT_EQ(Text("Manager/Profit"), "Adds 10% profit");
  EXPECT_THAT(Text("Speed/Condition"), HasSubstr("anager"));
  EXPECT_FALSE(IsShown("Speed/Advertisement"));
  Tap("Manager/Hire");
  EXPECT_TRUE(IsShown("Manager/Missing"));
  EXPECT_EQ(Balance(Crystals), 5);

  GiveCards(BaseCardType::FoodMarket, 2);
  EXPECT_FALSE(IsShown("Manager/Missing"));
  Tap("Manager/Hire");
  EXPECT_EQ(Balance(Crystals), 0);
  EXPECT_EQ(Text("Manager/Profit"), "Profit +10%");
  EXPECT_EQ(Text("Manager/Next"), "Next level +20%");
  EXPECT_EQ(FindElement("Manager/LevelUp").Object->Get<Box>()->Style(), "disabled button");
  EXPECT_EQ(Text("Manager/LevelUp/Price"), "10");
  EXPECT_FALSE(IsShown("Speed/Condition"));
  EXPECT_TRUE(IsShown("Speed/Advertisement"));
}

TEST_F(MallScreens, ManagerWithoutCardsLeadsToTheStore) {
  Start(TwoShops().Crystals(5));
  OpenInGrocer("StaffRoom/Spot");
  Tap("Manager/Hire");
  mall->Idle(1);
  EXPECT_EQ(Text("Window/Title"), "Store");
}

TEST_F(MallScreens, AMarksWindowWaitsUntilThePlayerHasClosedTheOneBefore) {
  Start(MallSave().Shops(1).Money(1000));
  Tap("Bar/Player");
  OpenInGrocer("LevelSpot");
  EXPECT_FALSE(IsShown("Ladder/First"));
  Tap("Close");
  mall->Idle(2);
  EXPECT_TRUE(IsShown("Ladder/First"));
}

// ---- levels

TEST_F(MallScreens, ShopLevelsAreSoldUntilTheNextRangeNeedsAManager) {
  Start(MallSave().Shops(1).Money(1000));
  OpenInGrocer("LevelSpot");
  EXPECT_EQ(Text("Window/Title"), "Grocer");
  EXPECT_FALSE(IsShown("Stars/1/Lit"));
  for (int tap = 0; tap < 3; ++tap) Tap("Content/Upgrade");
  const auto shake = [] { return FindElement("Content/Upgrade").Object->Get<RectTransform>()->DrawOffset.x; };
  EXPECT_EQ(shake(), 0) << "The tap that disabled the button has bought a level";
  Tap("Content/Upgrade");
  EXPECT_NE(shake(), 0);

  EXPECT_THAT(Text("Head/Line2"), HasSubstr("+30%"));
  EXPECT_EQ(Text("Ladder/First"), "Lvl. 4");
  EXPECT_TRUE(IsShown("Stars/1/Lit"));
  EXPECT_FALSE(IsShown("Stars/2/Lit"));
  EXPECT_THAT(Text("Content/Condition"), HasSubstr("anager"));
}

TEST_F(MallScreens, WarehouseLevelCountsItsOpenGates) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1)));
  Give(Meta, 10);
  OpenInWarehouse("LevelSpot");
  EXPECT_EQ(Text("Head/Gates"), "Open gates: 1");
  Tap("Content/Upgrade");
  EXPECT_EQ(Balance(Meta), 0);
  EXPECT_THAT(Text("Head/Line2"), HasSubstr("+10%"));
}

TEST_F(MallScreens, ConverterLevelWithoutStarsClosesThePopupAndShowsWhereTheyAreEarned) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1).Packers(1)));
  Give(Meta, 12);
  OpenInWarehouse("Pump1/Upgrade");
  EXPECT_EQ(Text("Ladder/Gain"), "0.5 s faster");
  Tap("Content/Upgrade");
  Tap("Content/Upgrade");
  EXPECT_EQ(Text("Head/Line1"), "Makes one in 5 s");
  EXPECT_EQ(Text("Ladder/Gain"), "Holds +100");

  Tap("Content/Upgrade");
  mall->Idle(0.5);
  EXPECT_FALSE(IsShown("Window"));
  EXPECT_TRUE(mall->Get<ICameraStateProvider>().IsBlending());
  EXPECT_EQ(Balance(Meta), 0);
}

TEST_F(MallScreens, WarehouseLevelWithoutStarsClosesThePopupAndShowsWhereTheyAreEarned) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1)));
  OpenInWarehouse("LevelSpot");
  EXPECT_TRUE(IsShown("Window"));
  EXPECT_FALSE(IsShown("Content/Condition")) << Text("Content/Condition");
  Tap("Content/Upgrade");
  mall->Idle(1);
  EXPECT_FALSE(IsShown("Window"));
  const glm::vec3 gate = Decorator().FindStock()->GateOrderControllers().front()->Owner().Position();
  EXPECT_TRUE(mall->Get<WorldToUIConverter>().IsInCameraFrustum(gate));
}

TEST_F(MallScreens, TableLevelWithoutStarsClosesThePopupAndShowsWhereTheyAreEarned) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1).Packers(1)));
  Give(Meta, 10);
  GiveCards(BaseCardType::StockFoodMarketTable, 6);
  OpenInWarehouse("Line1/Object/Upgrade");
  Tap("Manager/Hire");
  Tap("Content/Upgrade");
  EXPECT_EQ(Text("Ladder/Next/Level"), "Lvl. 3");
  Tap("Content/Upgrade");
  mall->Idle(1);
  EXPECT_FALSE(IsShown("Window"));
}

TEST_F(MallScreens, TableLevelsWaitForTheManagerWhoIsHiredInTheSamePopup) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1).Packers(1)));
  Give(Meta, 100);
  GiveCards(BaseCardType::StockFoodMarketTable, 6);
  OpenInWarehouse("Line1/Object/Upgrade");
  EXPECT_EQ(Text("Content/Condition"), "Manager Lvl. 1 required");
  Tap("Content/Upgrade");
  EXPECT_EQ(Balance(Meta), 100);

  Tap("Manager/Hire");
  EXPECT_FALSE(IsShown("Content/Condition"));
  for (int tap = 0; tap < 3; ++tap) Tap("Content/Upgrade");
  EXPECT_EQ(Text("Ladder/Next/Level"), "Lvl. 4");
  EXPECT_EQ(Text("Levels/Next/Level"), "4");
  EXPECT_EQ(Text("Content/Condition"), "Manager Lvl. 2 required");

  Tap("Manager/LevelUp");
  EXPECT_FALSE(IsShown("Content/Condition"));
  EXPECT_EQ(Text("Levels/First"), "4");
  EXPECT_EQ(Text("Levels/Next/Level"), "8");
}

TEST_F(MallScreens, AtTheTopLevelsNothingIsForSaleAlsoAfterARestart) {
  Start(OnlyWithGrocer(WarehouseSave().Tables(1).Packers(1).Money(2000).Crystals(100)));
  Give(Meta, 1000);
  GiveCards(BaseCardType::FoodMarket, 30);
  GiveCards(BaseCardType::StockFoodMarketTable, 30);
  const auto buyAll = [this](const std::string& button) {
    for (int level = 0; level < 20 && FindElement(button).CanBeTapped; ++level) Tap(button);
  };
  OpenInGrocer("StaffRoom/Spot");
  buyAll("Manager/Hire");
  buyAll("Manager/LevelUp");
  EXPECT_TRUE(IsShown("Manager/Max"));
  EXPECT_EQ(Text("Manager/Profit"), "Profit +40%");
  Tap("Close");
  mall->Idle(1);
  OpenInGrocer("LevelSpot");
  buyAll("Content/Upgrade");
  Tap("Close");
  mall->Idle(1);
  OpenInWarehouse("Line1/Object/Upgrade");
  for (const char* button : {"Manager/Hire", "Manager/LevelUp", "Content/Upgrade"}) buyAll(button);
  EXPECT_TRUE(IsShown("Manager/Max"));
  const std::array balances{Balance(Money), Balance(Meta), Balance(Crystals)};

  Restart();
  OpenInWarehouse("Line1/Object/Upgrade");
  EXPECT_EQ(Text("Ladder/Max/Level"), "Lvl. 12");
  EXPECT_FALSE(IsShown("Content/Upgrade"));
  Tap("Close");
  mall->Idle(1);
  OpenInGrocer("LevelSpot");
  EXPECT_EQ(Text("Ladder/Max/Level"), "Lvl. 13");
  EXPECT_FALSE(IsShown("Content/Upgrade"));
  Tap("Close");
  mall->Idle(1);
  Tap("Bar/Managers");
  EXPECT_EQ(Text("ShopCards/Max"), "Top level");
  EXPECT_FALSE(IsShown("Bar/Managers/Badge"));
  EXPECT_EQ((std::array{Balance(Money), Balance(Meta), Balance(Crystals)}), balances);
}

TEST_F(MallScreens, TheManagersPanelOfATableLeadsToTheStoreForCardsAndToTheTruckForStars) {
  Start(WarehouseSave().Tables(1).Packers(1).With("InappShopProfile", R"({"ShowedBundleOfferPopupOneTimeByProductName":
      ["bundle_opening"], "InappMonthlyCardProfileData": {"LastCardStartTime": "2026-06-14T12:00:00Z"}})"));
  OpenInWarehouse("Line1/Object/Upgrade");
  Tap("Manager/Card");
  mall->Idle(1);
  EXPECT_EQ(Text("Window/Title"), "Store");
  Tap("StorePopup/Close");
  mall->Idle(1);
  Tap("Manager/Hire");
  mall->Idle(0.5);
  EXPECT_FALSE(IsShown("Window"));
  EXPECT_TRUE(mall->Get<ICameraStateProvider>().IsBlending());
}

// ---- names

// These words are part of identifiers only.
bool HasInternalName(const std::string& text) {
  static const std::regex names("texas|alaska|ikea|nasa", std::regex::icase);
  return std::regex_search(text, names);
}

TEST_F(MallScreens, NoAssetIsNamedAfterAnIdentifiersTradeOrPlace) {
  for (const std::string& address : Assets::List("")) EXPECT_FALSE(HasInternalName(address)) << address;
}

TEST_F(MallScreens, EachMallShowsItsOwnNamesAndNoIdentifiers) {
  const struct {
    int Number;
    const char *Name, *LastShop;
  } malls[] = {{1, "City mall", "Furniture"}, {2, "Southern mall", "Space shop"}, {3, "Northern mall", "Outfitter"}};
  for (const auto& [number, name, lastShop] : malls) {
    SCOPED_TRACE(name);
    mall.reset();
    WarehouseSave save(number);
    save.Tables(1).Shop(MallSave::ShopsOf(number)[5]).Shop(MallSave::ShopsOf(number)[6]);
    Start(save.With("GoalsProfile", R"({"AccumulatedCurrencies": {"Money": {"Value": 1500}}})"));
    mall->ClosesPopups = true;
    std::set<std::string> texts;
    const Subscription reading = FrameLoop::Get().EveryUpdate.Subscribe([&] {
      for (const Panel* panel : mall->Get<PanelHelper>().Panels())
        for (const Label* label : panel->Owner().GetAllInChildren<Label>()) texts.insert(label->Text());
    });
    Give(Money, 100'000);
    GiveCards(BaseCardType::FoodMarket, 1);

    Pay(*Zone().PurchaseZones().at(7).Zone);
    EXPECT_TRUE(texts.contains(lastShop)) << "in the choice of shops";
    OpenInWarehouse("LevelSpot");
    OpenInWarehouse("Line1/Object/Upgrade");
    for (const char* path : {"StaffRoom/Spot", "LevelSpot"}) StandAt(*Decorator().Shops().at(0), path);
    for (const char* button : {"Bar/Store", "Bar/Managers", "Bar/Goals", "Experience/Button"}) {
      const std::size_t before = texts.size();
      FindElement(button).Object->Get<Button>()->Click();
      mall->Idle(1.5);
      EXPECT_GT(texts.size(), before) << button;
    }
    for (const Label* label : mall->CurrentScene().FindAll<Label>(true)) texts.insert(label->Text());

    EXPECT_TRUE(texts.contains(name));
    for (const std::string& text : texts) EXPECT_FALSE(HasInternalName(text)) << text;
  }
}

// ---- skins

TEST_F(MallScreens, SkinsTabSaysWhatOpensItAndLeavesNoDotThatCannotBeCleared) {
  Start(MallSave().Shops(1));
  EXPECT_FALSE(IsShown("Bar/Player/Badge"));
  Tap("Bar/Player");
  Tap("Tabs/Right");
  EXPECT_FALSE(IsShown("Tiles"));
  EXPECT_NE(Text("Content/Locked/Text"), "Not open yet");
}

TEST_F(MallScreens, BoughtSkinIsWornOnlyWhenChosenAndSurvivesARestart) {
  const auto model = [this] { return mall->Player()->Owner().Find("Body")->Get<ModelView>()->ModelName(); };
  Start(TwoShops().Crystals(49));
  EXPECT_TRUE(IsShown("Bar/Player/Badge"));
  Tap("Bar/Player");
  Tap("Tabs/Right");
  EXPECT_FALSE(IsShown("Bar/Player/Badge"));
  EXPECT_TRUE(IsShown("Preview/Worn"));
  Tap("Tiles/Chef");
  EXPECT_THAT(Text("Preview/Level"), HasSubstr("level 5"));
  EXPECT_FALSE(IsShown("Prices/1"));

  Tap("Tiles/Royal");
  Tap("Prices/2");
  mall->WatchAd();
  EXPECT_EQ(Text("Prices/2/Text"), "1/3 ads");
  Tap("Prices/1");
  EXPECT_FALSE(IsShown("Preview/Wear"));
  Give(Crystals, 1);
  Tap("Prices/1");
  EXPECT_EQ(Balance(Crystals), 0);
  EXPECT_EQ(model(), "Player");
  Tap("Preview/Wear");
  EXPECT_EQ(model(), "SkinRoyal");

  Restart();
  EXPECT_EQ(model(), "SkinRoyal");
}

TEST_F(MallScreens, LeavingForTheMapDuringALevelUpWithAPopupOpenResumesCleanly) {
  Start(TwoShops().Money(5000).With(Progress, Experience(0, 25, 0)));
  StandAt(Zone().Stands().at(0)->AreaIndicator().Position(), 0);
  ASSERT_TRUE(mall->IdleUntil([this] { return Saved().PlayerExpLevel.CurrentExpLevelIndex == 1; }, 5));
  Tap("Experience/Button");
  mall->Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Tap("ToFarm");
  mall->WaitForMall();
  EXPECT_EQ(Text("Experience/Points"), "5/38");
}

}  // namespace
}  // namespace Tidewell
