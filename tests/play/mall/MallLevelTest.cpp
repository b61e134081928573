#include "engine/motion/Particles.h"
#include "engine/ui/widgets/Label.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorStandAccessoryObject.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/GameModules.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/BuyShopZonesStateController.h"
#include "game/mall/level/Level.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/level/Stand.h"
#include "game/mall/popups/BuyShopPopup.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/play/mall/PlayedMall.h"

namespace Tidewell {
namespace {

using enum BuyShopZoneId;
using testing::ElementsAre;
using testing::Pair;

constexpr const char* Progress = "OldPlayerProgressProfile";

class MallLevelTest : public MallTest {
 protected:
  void Start(const MallSave& save) {
    save.Write(Folder());
    Restart();
  }
  void Restart() {
    mall.reset();
    mall.emplace(Options());
  }
  Mall::LevelDecorator& Decorator() { return mall->Get<Mall::LevelDecorator>(); }
  MallZone& Zone() { return *Decorator().RxCreatedZones()[0]; }
  OldPlayerProgressProfile& Profile() { return mall->Get<OldPlayerProgressProfile>(); }
  int Money() { return mall->Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Money); }
  bool IsChoosing() { return mall->Get<PanelLoader<BuyShopPopup>>().State() == PanelLoaderState::Showing; }

  OldShopPurchaseZone& Plot(BuyShopZoneId id) {
    return *std::ranges::find(Zone().PurchaseZones(), id, [](const auto& plot) { return plot.Zone->ZoneId(); })->Zone;
  }
  // The full prices of the plots that are for sale.
  std::vector<std::pair<BuyShopZoneId, int>> OpenPlots() {
    std::vector<std::pair<BuyShopZoneId, int>> open;
    for (const auto& plot : Zone().PurchaseZones())
      if (plot.Zone->Owner().IsActive()) open.emplace_back(plot.Zone->ZoneId(), plot.Zone->InitializePrice());
    return open;
  }
  // Puts the player next to the area and walks him into it.
  void StandIn(const OldBasePurchaseArea& area, double seconds = 3) {
    const glm::vec3 place = area.AreaIndicator().Position();
    mall->Player()->Owner().SetPosition(place + glm::vec3(0, 0, -3));
    mall->Idle(0.1);
    mall->WalkTo(place);
    mall->Idle(seconds);
  }

  std::optional<PlayedMall> mall;
};

TEST_F(MallLevelTest, EntranceKeepsThePlayerOutUntilHeHasPaidFromThePile) {
  Start(MallSave().With(Progress, R"({"IsEntranceUnlocked": false,
                                      "ZonesPurchaseProgress": {"ZonePurchase_None_EntranceZone": 100}})"));
  int unlocked = 0;
  Subscription heard = Decorator().EntranceUnlocked().Subscribe([&] { ++unlocked; });
  const MallEntrance& entrance = Decorator().CurrentLevel()->MallEntrance();
  const glm::vec3 door = entrance.Owner().Position(), inside = door + glm::vec3(0, 0, 2);
  const auto input = New<ScriptedInput>();
  EXPECT_FALSE(mall->IdleUntil([&] { return input->SteerTo(mall->Player()->Owner(), inside); }, 4));
  input->ReleaseStick();

  mall->WalkTo(entrance.EntranceMoneyStack().Owner().Position());
  mall->Idle(1);
  EXPECT_EQ(Money(), 280);
  mall->WalkTo(entrance.EntrancePurchaseArea().AreaIndicator().Position());
  mall->Idle(3);
  mall->WalkTo(inside);
  EXPECT_EQ(unlocked, 1);
  EXPECT_EQ(Money(), 180);

  Restart();
  EXPECT_TRUE(Decorator().CurrentLevel()->MallEntrance().EntrancePurchaseArea().IsPurchased());
  EXPECT_FALSE(Decorator().CurrentLevel()->MallEntrance().EntranceMoneyStack().Owner().IsActive());
  EXPECT_EQ(Money(), 180);
}

TEST_F(MallLevelTest, RestartAtTheClosedEntranceBeginsOutside) {
  Start(MallSave().With(Progress, R"({"IsEntranceUnlocked": false,
                                      "ZonesPurchaseProgress": {"ZonePurchase_None_EntranceZone": 100}})"));
  const glm::vec3 door = Decorator().CurrentLevel()->MallEntrance().Owner().Position();
  const auto input = New<ScriptedInput>();
  mall->IdleUntil([&] { return input->SteerTo(mall->Player()->Owner(), door + glm::vec3(0, 0, 2)); }, 4);
  input->ReleaseStick();

  Restart();

  EXPECT_LT(mall->Player()->CurrentPosition().z, door.z);
}

TEST_F(MallLevelTest, RestartAndReturnFromTheMapBeginNearWhereThePlayerStood) {
  Start(MallSave().Shops(3));
  const auto isNear = [&](glm::vec3 place) { return glm::distance(mall->Player()->CurrentPosition(), place) < 5; };
  const glm::vec3 aisle = Plot(Third).ShopPosition() + glm::vec3(0, 0, -8.5f);
  mall->ClosesPopups = true;

  mall->WalkTo(aisle);
  mall->Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  mall->Idle(3);
  mall->Get<MapToken>().Finish(MapResult::GoToMall);
  mall->WaitForMall();
  EXPECT_TRUE(isNear(aisle));

  const glm::vec3 shop = Plot(Second).AreaIndicator().Position();
  mall->WalkTo(shop);
  Restart();
  EXPECT_TRUE(isNear(shop));
}

TEST_F(MallLevelTest, RestartAtAStaffDoorBeginsInThatShopWithoutAWindow) {
  Start(MallSave().Shops(1));
  SceneObject& shop = mall->CurrentScene().FindAll<Shop>(false).at(0)->Owner();
  const glm::vec3 middle = shop.Position();
  mall->WalkTo(shop.Find("StaffRoom/Spot")->Position());
  ASSERT_TRUE(mall->IdleUntil([] { return static_cast<bool>(FindElement("Window/Close")); }, 3));

  Restart();

  mall->Idle(2);
  EXPECT_FALSE(FindElement("Window/Close"));
  EXPECT_LT(glm::distance(mall->Player()->CurrentPosition(), middle), 6);
}

TEST_F(MallLevelTest, PaidPlotAsksAgainForNothingUntilAShopIsChosen) {
  Start(MallSave().Money(150));
  ASSERT_THAT(OpenPlots(), ElementsAre(Pair(First, 100)));

  StandIn(Plot(First));
  mall->Tap("Close");
  mall->Idle(1);
  EXPECT_EQ(Zone().ActiveShops().Count(), 0u);
  const auto shows = [&](const char* view) { return Plot(First).Owner().Parent()->Find(view)->IsActive(); };
  EXPECT_TRUE(shows("Paid")) << "bare floor";
  Restart();
  EXPECT_TRUE(shows("Paid"));
  EXPECT_FALSE(shows("Empty")) << "a paid plot is for sale";
  StandIn(Plot(First), 1);
  mall->Tap("Build");
  mall->Idle(1);

  EXPECT_EQ(Money(), 50);
  EXPECT_THAT(Profile().CurrentBuiltShops.Items(), ElementsAre(ShopProgressModel{First, ShopTypes::FoodMarket}));
  EXPECT_TRUE(Zone().ActiveShops().Contains(First));
  EXPECT_FALSE(shows("Paid"));
  EXPECT_THAT(OpenPlots(), ElementsAre());
}

TEST_F(MallLevelTest, PlotReportedTwiceGetsOnePopupAndOneShop) {
  Start(MallSave());

  for (int i = 0; i < 2; ++i) Plot(First).RxShopBought().Send({});
  mall->Tap("Build");
  mall->Idle(2);

  EXPECT_FALSE(IsChoosing());
  EXPECT_EQ(Profile().CurrentBuiltShops.Count(), 1u);
}

TEST_F(MallLevelTest, NewShopAppearsWithAnEffectAndARestoredOneWithout) {
  const auto isEffectShown = [this] {
    const auto effects = mall->CurrentScene().FindAll<Particles>(false);
    return std::ranges::any_of(effects, [this](const Particles* effect) {
      return effect->Owner().Name() == "BuildShop" && effect->Owner().Position() == Plot(First).ShopPosition();
    });
  };
  Start(MallSave());

  Plot(First).RxShopBought().Send({});
  mall->Tap("Build");
  EXPECT_TRUE(mall->IdleUntil(isEffectShown, 1));

  Restart();
  EXPECT_FALSE(isEffectShown());
}

TEST_F(MallLevelTest, SecondPlotOffersNoShopWhileAnotherIsUnfinished) {
  Start(MallSave().Shop(ShopTypes::FoodMarket, false).Money(500));
  EXPECT_THAT(OpenPlots(), ElementsAre());
  mall->Get<BuyShopZonesStateController>().Cheats_OpenAllZones();
  EXPECT_THAT(OpenPlots(), testing::AllOf(testing::SizeIs(8), testing::Each(Pair(testing::_, 175))));

  StandIn(Plot(Second));

  EXPECT_EQ(Plot(Second).CurrentPrice(), 0);
  EXPECT_FALSE(IsChoosing());
}

TEST_F(MallLevelTest, CompletedShopOpensTheNextPlotAndForgetsOnlyItsOwnPayments) {
  Start(MallSave()
            .Shop(ShopTypes::FoodMarket, false)
            .Money(120)
            .With("CurrentShopProgressProfile", R"({"CurrentShopCashboxProgress": ["1", "2"],
                "CurrentShopContainersProgress": ["1", "2", "3", "4"], "CurrentShopStaffProgress": ["1"]})")
            .With(Progress, R"({"ZonesPurchaseProgress": {"ZonePurchase_Stock_FuelConverter_1": 40}})"));
  EXPECT_EQ(Zone().GetActiveZoneMaxPrice(), 120);

  StandIn((*Zone().ActiveShops().Find(First))->ContainersShopElements().back().PurchaseArea());

  EXPECT_THAT(OpenPlots(), ElementsAre(Pair(Second, 175)));
  EXPECT_EQ(Zone().Owner().Find("Plot2/Empty/Sign/Text")->Get<Label>()->Text(), "For sale");
  EXPECT_EQ(Zone().Owner().Find("Plot3/Empty/Sign/Text")->Get<Label>()->Text(), "Soon");
  EXPECT_EQ(mall->Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money), 175);
  EXPECT_TRUE(mall->Get<CurrentShopProgressProfile>().CurrentShopContainersProgress.IsEmpty());
  EXPECT_FALSE(Profile().ZonesPurchaseProgress.Contains("ZonePurchase_FoodMarket_Container_5"));
  EXPECT_TRUE(Profile().ZonesPurchaseProgress.Contains("ZonePurchase_Stock_FuelConverter_1"));
  Restart();
  EXPECT_THAT(Profile().FullyUpgradedShops.Items(), ElementsAre(ShopTypes::FoodMarket));
  EXPECT_THAT(OpenPlots(), ElementsAre(Pair(Second, 175)));
}

TEST_F(MallLevelTest, PlotWithoutAPriceStaysClosed) {
  MallSave().Shops(1).Write(Folder());
  const LogLines log;

  mall.emplace(Options(), [] {
    auto& costs = Assets::Load<BuyShopZonesConfig>("data/mall/city/Plots.json").BuyCosts;
    const_cast<std::vector<int>&>(costs).resize(1);
  });

  EXPECT_THAT(OpenPlots(), ElementsAre());
  EXPECT_THAT(log.Get(), testing::Contains(testing::HasSubstr("Cannot get buy cost for zone Second")));
}

TEST_F(MallLevelTest, SaveBeyondTheLastMallIsLoggedAndOpensTheLastMall) {
  const LogLines log;

  Start(MallSave(3).Shops(2).With("Common", R"({"LevelsPassedCount": {"Value": 3}})"));

  EXPECT_THAT(log.Get(), testing::Contains(testing::HasSubstr("Cannot get mall configs data for level number 4")));
  EXPECT_THAT(log.Get(), testing::Contains("Level number 4 is greater the configured levels count 3."));
  EXPECT_EQ(OldMallConfigsProviderService::CurrentMallStockType(), ShopTypes::AlaskaStockShop);
  EXPECT_FALSE(mall->Get<ILevelConfigs>().HasNextLevel());
  EXPECT_EQ(Zone().ActiveShops().Count(), 2u);
}

TEST_F(MallLevelTest, ShopIsTurnedByItsPlotsAngleEvenInAZoneThatIsTurnedRound) {
  const auto yaw = [](float degrees) { return glm::angleAxis(glm::radians(degrees), glm::vec3(0, 1, 0)); };
  Start(MallSave());
  Zone().Owner().Find("Shops")->SetRotation(yaw(180));
  ASSERT_THAT(ReadJson(R"({"_shopRotation": [0, 30, 0]})", Plot(First), JsonMode::Fill), testing::IsEmpty());

  Plot(First).RxShopBought().Send({});
  mall->Tap("Build");
  mall->Idle(1);

  ASSERT_EQ(Decorator().Shops().size(), 1u);
  EXPECT_NEAR(std::abs(glm::dot(Decorator().Shops()[0]->Owner().Rotation(), yaw(210))), 1, 1e-4);
}

TEST_F(MallLevelTest, SavedShopThatCannotStandIsForgottenAndItsPlotTakesAnother) {
  // In place of the record of the completed grocer on the first plot.
  for (const std::string records : {R"({"PointId": 1, "ShopType": 12})",     // another mall's kind
                                    R"({"PointId": 1, "ShopType": 9})",      // the warehouse's kind
                                    R"({"PointId": 0, "ShopType": 4})",      // no plot
                                    R"({"PointId": 20, "ShopType": 4})"}) {  // the warehouse's place
    SCOPED_TRACE(records);
    mall.reset();
    const LogLines log;
    Start(MallSave().Shops(1).With(
        Progress, R"({"ShopPurchaseProgress": {"ShopPurchase_First": 0}, "CurrentBuiltShops": [)" + records + "]}"));
    EXPECT_THAT(log.Get(), testing::Contains(testing::HasSubstr("Cannot restore shop")));
    ASSERT_THAT(OpenPlots(), ElementsAre(Pair(First, 100)));

    StandIn(Plot(First), 1);
    mall->Tap("Build");
    mall->Idle(1);

    EXPECT_THAT(Profile().CurrentBuiltShops.Items(), ElementsAre(ShopProgressModel{First, ShopTypes::FoodMarket}));
    EXPECT_THAT(OpenPlots(), ElementsAre(Pair(Second, 175)));
  }
}

TEST_F(MallLevelTest, PlotOrKindThatIsSavedTwiceKeepsItsFirstRecord) {
  const LogLines log;

  Start(MallSave().Shops(1).With(Progress, R"({"CurrentBuiltShops": [
      {"PointId": 1, "ShopType": 4}, {"PointId": 1, "ShopType": 2}, {"PointId": 2, "ShopType": 4}]})"));

  EXPECT_THAT(Profile().CurrentBuiltShops.Items(), ElementsAre(ShopProgressModel{First, ShopTypes::FoodMarket}));
  EXPECT_THAT(OpenPlots(), ElementsAre(Pair(Second, 175)));
}

TEST_F(MallLevelTest, PlotWhoseOwnShopsAllStandElsewhereOffersAnother) {
  using enum ShopTypes;
  Start(MallSave().Shop(Cloth).Shop(Burger).Shop(Games));

  Plot(Fourth).RxShopBought().Send({});
  mall->Tap("Build");
  mall->Idle(1);

  EXPECT_TRUE(Zone().ActiveShops().Contains(Fourth));
}

TEST_F(MallLevelTest, LeavingWhilePayingOrChoosingKeepsThePaymentAndThePlot) {
  Start(MallSave().Money(150));
  for (const double seconds : {0.5, 3.0}) {
    StandIn(Plot(First), seconds);
    ASSERT_EQ(IsChoosing(), seconds > 1);
    mall->Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    mall->Idle(3);
    mall->Get<MapToken>().Finish(MapResult::GoToMall);
    mall->WaitForMall();
    EXPECT_LT(Money(), 150);
    EXPECT_EQ(Money() - Plot(First).CurrentPrice(), 50);
  }

  StandIn(Plot(First), 1);
  mall->Tap("Build");
  mall->Idle(1);

  EXPECT_TRUE(Zone().ActiveShops().Contains(First));
}

// The camera flies to it at the return from the map.
TEST_F(MallLevelTest, VisitToTheMapLeavesThePriceThatOpenedLast) {
  const auto lastOpened = [this] {
    IOpenPurchaseArea* area = nullptr;
    mall->Get<PurchaseAreasRegister>().TryGetLastOpenPurchaseArea(area);
    return area ? area->PurchasableObjectId() : "";
  };
  for (const std::string owedForThePlot : {"305", "0"}) {
    SCOPED_TRACE(owedForThePlot);
    mall.reset();
    Start(MallSave()
              .Shops(2)
              .With(Progress, R"({"ShopPurchaseProgress": {"ShopPurchase_Third": )" + owedForThePlot + "}}")
              .With(Progress, R"({"TimeActivatePurchasingNotBoughtPurchaseArea":
                                  {"ShopPurchase_Third": "2026-06-15T08:00:00Z"}})"));
    ASSERT_EQ(lastOpened(), "StandPurchase_Balloon_1");

    mall->Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    mall->Idle(3);
    mall->Get<MapToken>().Finish(MapResult::GoToMall);
    mall->WaitForMall();

    EXPECT_EQ(lastOpened(), "StandPurchase_Balloon_1");
  }
}

TEST_F(MallLevelTest, StandsPileIsWorthMoreAfterAProfitUpgrade) {
  Start(MallSave().With(Progress, R"({"CurrentStandsProgress": {"StandPurchase_Balloon_1": 0},
                                      "MoneyStackProgress": {"StandPurchase_Balloon_1": 100}})"));
  const auto& income = Zone().Stands()[0]->Owner().GetInChildren<CurrencyStack>()->RxCurrentFinalIncome();
  ASSERT_EQ(income, 100);

  Profile().PlayerUpgradesSaveData.BanknotePackCostProgress = 1;

  EXPECT_EQ(income, 110);
}

TEST_F(MallLevelTest, EachMallStartsWithItsOwnDataAndAllItsSavedShops) {
  const ShopTypes warehouses[] = {ShopTypes::Stock, ShopTypes::TexasStockShop, ShopTypes::AlaskaStockShop};
  for (int number = 1; number <= 3; ++number) {
    SCOPED_TRACE(number);
    mall.reset();
    Start(MallSave(number).Shops(9));

    EXPECT_EQ(OldMallConfigsProviderService::CurrentMallStockType(), warehouses[number - 1]);
    EXPECT_EQ(mall->Get<ILevelConfigs>().HasNextLevel(), number < 3);
    EXPECT_EQ(Decorator().CurrentLevel()->MallEntrance().EntrancePurchaseArea().InitializePrice(), 100 * number);
    EXPECT_EQ(Zone().ActiveShops().Count(), 9u);
    EXPECT_EQ(Zone().GetActiveZoneMaxPrice(), -1);
  }
}

TEST_F(MallLevelTest, StandOpensWithItsConditionAndSellsOnceToEachPassingVisitor) {
  Start(MallSave().Shops(1).Shop(ShopTypes::Burger).Workers(2).Money(200));
  ASSERT_FALSE(Zone().Stands()[1]->Owner().IsActive());
  StandIn(*Zone().Stands()[0]);
  ASSERT_TRUE(Zone().Stands()[0]->IsPurchased());
  EXPECT_EQ(Money(), 0);

  Restart();
  const auto& income = Zone().Stands()[0]->Owner().GetInChildren<CurrencyStack>()->RxCurrentFinalIncome();
  const int before = income;
  VisitorCharacter* served = nullptr;
  ASSERT_TRUE(mall->IdleUntil(
      [&] {
        for (auto* visitor : mall->CurrentScene().FindAll<VisitorCharacter>(false))
          if (visitor->CurrentState == VisitorState::InteractingWithStand) served = visitor;
        return served != nullptr;
      },
      120));
  ASSERT_TRUE(mall->IdleUntil([&] { return served->CurrentState == VisitorState::ComingToShop; }, 5));

  EXPECT_EQ(income, before + 10);
  EXPECT_TRUE(served->Owner().GetInChildren<VisitorStandAccessoryObject>());
  ASSERT_TRUE(mall->IdleUntil([&] { return served->CurrentState != VisitorState::ComingToShop; }, 30));
  EXPECT_NE(served->CurrentState, VisitorState::MovingToStand);
}

}  // namespace
}  // namespace Tidewell
