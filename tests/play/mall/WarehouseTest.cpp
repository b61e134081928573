#include <random>

#include "engine/host/Application.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/economy/boosts/BuffView.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::Contains;
using testing::HasSubstr;
constexpr const char* Progress = "OldPlayerProgressProfile";
constexpr const char* Fuel = "Mall/Fuel";

class PlayedWarehouse : public PlayedMall {
 public:
  explicit PlayedWarehouse(const LaunchOptions& options) : PlayedMall(options) { ClosesPopups = true; }

  StockPurchaseArea& Area() { return *CurrentScene().FindFirst<StockPurchaseArea>(); }
  StockProfile& Saved() { return Get<StockProfile>(); }
  GateOrderController& Gate(std::size_t index = 0) { return *Area().StockInstance()->GateOrderControllers().at(index); }
  SceneObject& At(const std::string& path) {
    SceneObject* object = Area().StockInstance()->Owner().Find(path);
    if (!object) throw std::runtime_error("The warehouse has no " + path);
    return *object;
  }
  int Balance(ConsumableCurrencyTypes type) { return Get<CurrencyStorage>().GetCurrencyValue(type); }
  int Fill(const std::string& id) { return Get<OldPlayerProgressProfile>().ShopObjectFillStates[id].CurrentFill; }
  int Carried() { return Player()->ProductsHolder().ProductsCount(); }
  bool IsResting(const std::string& gateId = "1") { return Saved().OrderCompleteDate.Contains(gateId); }
  bool IsInView(glm::vec3 position) { return Get<WorldToUIConverter>().IsInCameraFrustum(position); }
  // The numbers on the first gate's bubble: the missing units of each line, then the reward.
  std::vector<std::string> Bubble() {
    std::vector<std::string> numbers;
    for (const Label* label : At("Gate1/Order").GetAllInChildren<Label>(false)) {
      if (label->Owner().Name() == "Amount") numbers.push_back(label->Text());
    }
    return numbers;
  }

  void Visit(const std::string& path, double seconds) {
    WalkTo(At(path).Position());
    Idle(seconds);
  }
  void Buy(const std::string& areaPath) { Visit(areaPath + "/ForSale/Zone", 4); }
  void Deliver(const std::string& pallet) {
    Visit(pallet + "/Zone/Mat", 2);
    Visit("Gate1/Zone", 2);
  }
  void Upgrade(const std::string& spot, int levels) {
    WalkTo(At(spot).Position(), [&] { return glm::distance(Player()->CurrentPosition(), At(spot).Position()) < 0.5f; });
    ClosesPopups = false;
    for (int i = 0; i < levels; ++i) Tap("Upgrade");
    ClosesPopups = true;
    Idle(2);
  }
  void VisitMap() {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Idle(3);
    Get<MapToken>().Finish(MapResult::GoToMall);
    WaitForMall();
  }
};

using Texts = std::vector<std::string>;
using Warehouse = MallTest;

TEST_F(Warehouse, IsLockedUntilTheFourthShopIsComplete) {
  MallSave().Shops(3).Shop(ShopTypes::Games, false).Money(5000).Write(Folder());
  PlayedWarehouse mall(Options());

  mall.WalkTo(mall.Area().AreaIndicator().Position());
  mall.Idle(4);

  EXPECT_FALSE(mall.Area().IsPurchased());
  EXPECT_EQ(mall.Balance(Money), 5000);
}

TEST_F(Warehouse, BuyingItAndAllItsElementsCostsTheirPricesAndSurvivesARestart) {
  MallSave().Shops(5).Money(6000).Write(Folder());
  {
    PlayedWarehouse mall(Options());
    const auto& complete = mall.Get<OldPlayerProgressProfile>().FullyUpgradedShops;
    // He also collects what the visitors have paid beside his way.
    const auto spent = [&] {
      return 6000 + mall.Get<GoalsProfile>().GetAccumulatedCurrencyRx(Money) - mall.Balance(Money);
    };
    mall.WalkTo(mall.Area().AreaIndicator().Position());
    ASSERT_TRUE(mall.IdleUntil([&] { return mall.Area().IsPurchased().Get(); }, 5));
    EXPECT_EQ(spent(), 600);
    EXPECT_FALSE(mall.Gate().IsOpenGate());
    EXPECT_FALSE(mall.At("Line2/Area").IsActive());

    mall.Buy("Line1/Area");
    EXPECT_TRUE(mall.Gate().IsOpenGate());
    EXPECT_FALSE(mall.Gate(1).IsOpenGate());
    EXPECT_TRUE(mall.At("StaffRoom").IsActive());
    for (const char* area : {"Line1/CashierArea", "Line2/Area", "Line2/CashierArea"}) mall.Buy(area);
    EXPECT_FALSE(complete.Contains(ShopTypes::Stock)) << "the starting pump does not count for the second";
    mall.Buy("Pump2/Area");

    EXPECT_TRUE(complete.Contains(ShopTypes::Stock));
    EXPECT_EQ(spent(), 5900);
    EXPECT_EQ(mall.Gate(1).GetProductIdsNeedByCountToFill().size(), 3u);
  }

  PlayedWarehouse mall(Options());

  for (const char* built : {"Line1/Object/Cashier", "Line2/Object/Cashier", "Pump2/Object", "StaffRoom"})
    EXPECT_TRUE(mall.At(built).IsActiveInHierarchy()) << built;
  EXPECT_EQ(mall.Saved().BuiltFuelConverters.Items(), (Texts{"1", "2"}));
  EXPECT_EQ(std::ranges::count(mall.Get<OldPlayerProgressProfile>().CurrentBuiltShops, ShopTypes::Stock,
                               &ShopProgressModel::ShopType),
            1);
}

TEST_F(Warehouse, PricesPaidToZeroWithoutTheirPurchaseAreCompletedAtTheNextStart) {
  WarehouseSave()
      .With(Progress, R"({"StockShopTablePurchaseProgress": {"StockItemPurchaseArea_PackingTable_1": 0}})")
      .Write(Folder());

  PlayedWarehouse mall(Options());

  EXPECT_TRUE(
      mall.Get<OldPlayerProgressProfile>().CurrentBuiltShops.Contains({BuyShopZoneId::Storage, ShopTypes::Stock}));
  EXPECT_EQ(mall.Saved().BuiltPackingTables.Items(), Texts{"1"});
  EXPECT_TRUE(mall.Gate().IsOpenGate());
}

TEST_F(Warehouse, SavedValuesOutOfRangeDoNotStopTheOrders) {
  WarehouseSave()
      .Tables(1)
      .Packers(1)
      .Staff(1)
      .Order(99, 0)
      .Stored(500, 500)
      .With("StockProfile", R"({"StockLevelProgress": {"CurrentLevelIndex": {"Value": 77}},
                                "TableManagersLevelProgress": {"StockFoodMarketTable": {"Value": 50}},
                                "StockOrdersProgress": {"9": []}})")
      .Write(Folder());
  PlayedWarehouse mall(Options());

  EXPECT_EQ(mall.Bubble().at(0), "0");
  EXPECT_TRUE(mall.IdleUntil([&] { return mall.IsResting(); }, 30));
}

TEST_F(Warehouse, OrderThatWasSavedFullIsPaidAndTheTruckLeaves) {
  WarehouseSave().Tables(1).Order(2, 2).Write(Folder());
  PlayedWarehouse mall(Options());
  EXPECT_TRUE(mall.IsResting());
  mall.Visit("Gate1/Stars", 4);
  EXPECT_EQ(mall.Balance(Meta), 10);
  EXPECT_FALSE(mall.At("Gate1/Lane/Truck").IsActive());
}

TEST_F(Warehouse, PlayerMakesFuelAndBoxesFillsTheTruckAndGetsTheNextOrder) {
  WarehouseSave().Tables(1).Order(0, 0).Money(50).Write(Folder());
  PlayedWarehouse mall(Options());
  SceneObject& truck = mall.At("Gate1/Lane/Truck");
  const glm::vec3 dock = truck.Position();
  EXPECT_EQ(mall.Bubble(), (Texts{"2", "2", "10"}));

  mall.Visit("Pump1/Zone/Mat", 13);
  EXPECT_EQ(mall.Balance(Money), 0);
  EXPECT_EQ(mall.Fill("Stock_FuelConverter_1_load"), 10);
  mall.Deliver("Pump1/Pallet");
  EXPECT_EQ(mall.Bubble(), (Texts{"0", "2", "10"}));

  mall.Visit("Line1/Object/Source/Zone/Mat", 3);
  mall.Visit("Line1/Object/Tray/Zone/Mat", 8);
  EXPECT_EQ(mall.Fill("Stock_PackingTable_1_outcome"), 0) << "nobody is at the table";
  mall.Visit("Line1/Object/Table/Zone/Mat", 9);
  mall.Deliver("Line1/Object/Pallet");
  ASSERT_TRUE(mall.IsResting());

  mall.Visit("Gate1/Stars", 4);
  EXPECT_EQ(mall.Balance(Meta), 10);
  EXPECT_FALSE(truck.IsActive());
  EXPECT_FALSE(mall.IdleUntil([&] { return truck.IsActive(); }, 50));
  ASSERT_TRUE(mall.IdleUntil([&] { return !mall.IsResting(); }, 15));
  EXPECT_LT(glm::distance(truck.Position(), dock), 0.01f);
  mall.Idle(0.1);
  EXPECT_EQ(mall.Bubble().size(), 3u);
}

TEST_F(Warehouse, BetweenAPackingTableWithNothingToPackAndItsPalletThePlayerTakesTheBoxes) {
  WarehouseSave().Tables(1).Stored(0, 2).Write(Folder());
  PlayedWarehouse mall(Options());
  const auto markOf = [&](const std::string& part) { return mall.At("Line1/Object/" + part + "/Zone/Mat").Position(); };
  const glm::vec3 middle = glm::mix(markOf("Pallet"), markOf("Table"), 0.5f);
  mall.WalkTo(middle - glm::vec3(0, 0, 2));

  mall.WalkTo(middle);

  EXPECT_TRUE(mall.IdleUntil([&] { return mall.Carried() == 2; }, 4));
}

TEST_F(Warehouse, TruckTakesOnlyWhatItLacksAndItsRewardFollowsTheIncomeBonuses) {
  WarehouseSave()
      .Tables(1)
      .Order(0, 2)
      .Stored(3, 0)
      .With("StockProfile", R"({"StockLevelProgress": {"CurrentIncomeBuffPercent": 25}})")
      .With(Progress, R"({"ManagersLevelProgress": {"Stock": {"Value": 1}}})")
      .Write(Folder());
  PlayedWarehouse mall(Options());
  EXPECT_EQ(mall.Bubble(), (Texts{"2", "0", "14"}));  // 10 x 1.35

  mall.Deliver("Pump1/Pallet");
  mall.Visit("Gate1/Stars", 2);

  EXPECT_EQ(mall.Carried(), 1);
  EXPECT_EQ(mall.Balance(Meta), 14);
}

TEST_F(Warehouse, TwoCollectorsThatDeliverTheLastUnitTogetherEarnOneReward) {
  WarehouseSave().Tables(1).Order(1, 2).Staff(1).Write(Folder());
  PlayedWarehouse mall(Options());
  const std::vector<Ref<BaseCharacterWithProductHolder>> collectors{mall.Player(),
                                                                    mall.At("Staff").GetInChildren<WorkerCharacter>()};

  for (const auto& collector : collectors) {
    collector->ProductsHolder().ClearProducts();
    ASSERT_TRUE(collector->ProductsHolder().AddProduct(Fuel));
    mall.Gate().InteractWithWorker(collector, {}).Forget();
  }
  mall.Visit("Gate1/Stars", 2);

  EXPECT_EQ(mall.Balance(Meta), 10);
}

class WarehouseOfEachMall : public MallTest, public ::testing::WithParamInterface<int> {};

TEST_P(WarehouseOfEachMall, WorkersAndPackersFillBothGatesAgainAndAgain) {
  WarehouseSave(GetParam()).Tables(2).Packers(2).Staff(2).PumpMoney(160).Write(Folder());
  PlayedWarehouse mall(Options());

  for (int round = 0; round < 2; ++round) {
    std::set<std::string> filled;
    const auto haveBothLeft = [&] {
      for (const char* gate : {"1", "2"}) {
        if (mall.IsResting(gate)) filled.insert(gate);
      }
      return filled.size() == 2;
    };
    ASSERT_TRUE(mall.IdleUntil(haveBothLeft, 150)) << round;
    ASSERT_TRUE(mall.IdleUntil([&] { return !mall.IsResting("2"); }, 70)) << round;
  }
  mall.Visit("Gate2/Stars", 2);

  EXPECT_EQ(mall.Balance(Meta), 50);
}
INSTANTIATE_TEST_SUITE_P(, WarehouseOfEachMall, ::testing::Values(1, 2, 3));

TEST_F(Warehouse, WorkerWhoseDeliveryCameTooLateStillServesTheNextOrder) {
  WarehouseSave().Tables(1).Order(1, 2).Stored(3, 3).Staff(1).Write(Folder());
  PlayedWarehouse mall(Options());
  const WorkerCharacter& worker = *mall.At("Staff").GetInChildren<WorkerCharacter>();
  ASSERT_TRUE(mall.IdleUntil([&] { return worker.ProductsHolder().HasProduct(Fuel); }, 20));

  // Filled behind the gate's back, so that the gate takes no fuel and clears no mark itself.
  mall.Saved().StockOrdersProgress["1"].front().AddCurrentProgress(1);

  ASSERT_TRUE(mall.IdleUntil([&] { return mall.IsResting(); }, 20));
  ASSERT_TRUE(mall.IdleUntil([&] { return !mall.IsResting(); }, 70));
  EXPECT_TRUE(mall.IdleUntil([&] { return mall.IsResting(); }, 60));
}

TEST_F(Warehouse, CooldownAndPumpGoOnWhileTheGameIsClosed) {
  WarehouseSave().Tables(1).Order(0, 2).Stored(2, 0).Money(100).Write(Folder());
  LaunchOptions options = Options();
  {
    PlayedWarehouse mall(options);
    mall.Visit("Pump1/Pallet/Zone/Mat", 2);
    mall.Visit("Pump1/Zone/Mat", 2);
    mall.WalkTo(mall.At("Gate1/Zone").Position());
    ASSERT_TRUE(mall.IdleUntil([&] { return mall.IsResting(); }, 3));
  }
  options.ClockAhead = 40;
  {
    PlayedWarehouse mall(options);
    EXPECT_EQ(mall.Fill("Stock_FuelConverter_1_outcome"), 5);
    EXPECT_TRUE(mall.At("Gate1/Timer").IsActive());
    EXPECT_FALSE(mall.IdleUntil([&] { return mall.At("Gate1/Lane/Truck").IsActive(); }, 14));
    EXPECT_TRUE(mall.IdleUntil([&] { return mall.At("Gate1/Lane/Truck").IsActive(); }, 6));
  }
  // Closed while the truck was on its way back.
  PlayedWarehouse mall(options);

  EXPECT_TRUE(mall.IdleUntil([&] { return !mall.IsResting(); }, 4));
  mall.Visit("Gate1/Stars", 2);
  EXPECT_EQ(mall.Balance(Meta), 10);
}

TEST_F(Warehouse, LeavingForTheMapWhileLoadingKeepsTheDeliveredUnits) {
  WarehouseSave().Tables(1).Packers(1).Order(0, 0).Stored(2, 0).PumpMoney(100).Write(Folder());
  PlayedWarehouse mall(Options());
  mall.Visit("Pump1/Pallet/Zone/Mat", 1.5);
  mall.WalkTo(mall.At("Gate1/Zone").Position());
  ASSERT_TRUE(mall.IdleUntil([&] { return mall.Bubble().at(0) == "1"; }, 3));

  mall.VisitMap();

  EXPECT_EQ(mall.Bubble(), (Texts{"1", "2", "10"}));
  EXPECT_TRUE(mall.At("Gate1/Lane/Truck/Fuel").IsActiveInHierarchy());
  mall.Idle(6);
  mall.Deliver("Pump1/Pallet");
  EXPECT_EQ(mall.Bubble(), (Texts{"0", "2", "10"}));
}

TEST_F(Warehouse, LeavingForTheMapAsACanTakesOffForTheTruckKeepsIt) {
  WarehouseSave().Tables(1).Order(0, 0).Stored(1, 0).Write(Folder());
  PlayedWarehouse mall(Options());
  mall.Visit("Pump1/Pallet/Zone/Mat", 1.5);
  ASSERT_EQ(mall.Carried(), 1);
  const auto hasTakenOff = [&] { return mall.Carried() == 0; };
  mall.WalkTo(mall.At("Gate1/Zone").Position(), hasTakenOff);
  ASSERT_TRUE(mall.IdleUntil(hasTakenOff, 1));

  mall.VisitMap();

  EXPECT_EQ(mall.Bubble().at(0), "2");
  EXPECT_EQ(mall.Fill("Stock_FuelConverter_1_outcome"), 1);
}

TEST_F(Warehouse, LeavingForTheMapWhileTheStaffWorksResumesCleanly) {
  WarehouseSave().Tables(2).Packers(2).Staff(2).PumpMoney(160).Write(Folder());
  PlayedWarehouse mall(Options());

  for (const double seconds : {7.0, 11.3, 16.1}) {
    mall.Idle(seconds);
    mall.VisitMap();
  }

  EXPECT_TRUE(mall.IdleUntil([&] { return mall.IsResting("2"); }, 150));
}

TEST_F(Warehouse, LeavingForTheMapWhilePayingThePumpChargesWhatWasLoaded) {
  WarehouseSave().Stored(8, 0).Money(500).Write(Folder());  // the pallet is full, so nothing is converted
  PlayedWarehouse mall(Options());
  const auto loaded = [&] { return mall.Fill("Stock_FuelConverter_1_load"); };
  mall.WalkTo(mall.At("Pump1/Zone/Mat").Position());
  ASSERT_TRUE(mall.IdleUntil([&] { return loaded() >= 10; }, 2));

  mall.VisitMap();

  EXPECT_LT(loaded(), 100);
  EXPECT_EQ(mall.Balance(Money) + loaded(), 500);
}

TEST_F(Warehouse, LeavingForTheMapOrQuittingKeepsTheCarriedCansButNotTheOneBeingFilled) {
  WarehouseSave().Stored(3, 0).Money(20).Write(Folder());
  const std::string pallet = "Stock_FuelConverter_1_outcome";
  {
    PlayedWarehouse mall(Options());
    mall.Visit("Pump1/Pallet/Zone/Mat", 2);
    mall.Visit("Pump1/Zone/Mat", 1);
    ASSERT_EQ(std::tuple(mall.Carried(), mall.Fill(pallet), mall.Balance(Money)), std::tuple(3, 0, 0));

    mall.VisitMap();

    mall.Idle(6);
    EXPECT_EQ(mall.Fill(pallet), 3) << "the trip was shorter than the filling";
    mall.Visit("Pump1/Pallet/Zone/Mat", 2);
    ASSERT_EQ(mall.Carried(), 3);
  }
  EXPECT_EQ(PlayedWarehouse(Options()).Fill(pallet), 3);
}

TEST_F(Warehouse, KillingTheGameKeepsEveryCanOnItsWayFromThePalletToTheTruck) {
  constexpr int Cans = 3, Ordered = 2;
  const std::string pallet = "Stock_FuelConverter_1_outcome";
  std::mt19937 random(1);
  for (int round = 0; round < 8; ++round) {
    const int frames = 1 + static_cast<int>(random() % 300);
    SCOPED_TRACE(Format("killed {0} frames after the first can was taken", frames));
    LaunchOptions options = Options();
    options.Data += Format("/{0}", round);
    WarehouseSave().Tables(1).Order(0, 0).Stored(Cans, 0).Write(options.Data);
    const bool isKilled = IsKilledInChild([&] {
      PlayedWarehouse mall(options);
      int left = frames;
      const Subscription killing = FrameLoop::Get().EveryUpdate.Subscribe([&] {
        if (mall.Fill(pallet) == Cans || --left > 0) return;
        mall.Host.GetApplication().SetFocus(false);
        std::raise(SIGKILL);
      });
      mall.Deliver("Pump1/Pallet");
      mall.Idle(10);
    });
    ASSERT_TRUE(isKilled);

    PlayedWarehouse mall(options);

    const int missing = std::stoi(mall.Bubble().at(0));
    EXPECT_EQ(mall.Fill(pallet) + Ordered - missing, Cans);
  }
}

TEST_F(Warehouse, QuittingKeepsTheCarriedCansEvenBesideAWorkerWhoseTemplateIsDamaged) {
  WarehouseSave().Stored(3, 0).Write(Folder());
  {
    PlayedWarehouse mall(Options());
    mall.Visit("Pump1/Pallet/Zone/Mat", 2);
    ASSERT_EQ(mall.Carried(), 3);
    const LogLines log;  // takes the error about the link, which would fail the test
    Problems mistakes;
    const auto damaged = Template::FromText(
        R"({ "base": "templates/characters/Worker", "components": { "WorkerCharacter": { "_productsStack": "" } } })",
        "Damaged", mistakes);
    damaged->Instantiate(mall.CurrentScene().GetContainer(), &mall.At("Pump1"));

    Application::Get().Quitting.Send();
  }
  EXPECT_EQ(PlayedWarehouse(Options()).Fill("Stock_FuelConverter_1_outcome"), 3);
}

TEST_F(Warehouse, PumpTakesOnlyTheMoneyThatThePlayerCameWith) {
  WarehouseSave().Money(5).Write(Folder());
  PlayedWarehouse mall(Options());
  mall.Visit("Pump1/Zone/Mat", 2);
  mall.Get<CurrencyStorage>().AddCurrency(Money, 15, {"test", ""});
  mall.Idle(2);
  EXPECT_EQ(mall.Balance(Money), 15);
  EXPECT_EQ(mall.Fill("Stock_FuelConverter_1_load"), 5);
}

TEST_F(Warehouse, LevelsBoughtInItsPopupsRaiseTheRewardAndThePumpsCapacity) {
  WarehouseSave()
      .Tables(1)
      .Packers(1)
      .Stored(8, 0)
      .Money(500)
      .With("CurrencyProfile", R"({"CurrentMetaCurrencyValue": 31})")
      .Write(Folder());
  PlayedWarehouse mall(Options());

  mall.Upgrade("LevelSpot", 1);
  EXPECT_EQ(mall.Bubble().back(), "11");
  mall.Upgrade("Pump1/Upgrade", 3);
  mall.Visit("Pump1/Zone/Mat", 3);

  EXPECT_EQ(mall.Balance(Meta), 0);
  EXPECT_EQ(mall.Fill("Stock_FuelConverter_1_load"), 200);
}

TEST_F(Warehouse, ShowMeVisitsThePurchaseAreaOrTheFirstGateAndReturns) {
  for (const bool isBought : {false, true}) {
    SCOPED_TRACE(isBought);
    (isBought ? MallSave(WarehouseSave().Tables(1)) : MallSave().Shops(4)).Write(Folder());
    PlayedWarehouse mall(Options());
    mall.WalkTo({11, 0, -9});
    const glm::vec3 target = isBought ? mall.At("Gate1/Stars").Position() : mall.Area().AreaIndicator().Position();
    ASSERT_FALSE(mall.IsInView(target));

    const Task<> show = mall.Get<CurrencyShowMeManager>().Show(Meta);

    EXPECT_TRUE(mall.IdleUntil([&] { return mall.IsInView(target); }, 3));
    EXPECT_TRUE(mall.IdleUntil([&] { return show.IsDone(); }, 8));
    EXPECT_TRUE(mall.IsInView(mall.Player()->CurrentPosition()));
    mall.WalkTo({8, 0, -9});
  }
}

TEST_F(Warehouse, ShowMeNamesAndVisitsThePlotThatUnlocksItWhileItIsLocked) {
  MallSave().Shops(1).Write(Folder());
  PlayedWarehouse mall(Options());
  const glm::vec3 plot = *mall.CurrentScene().FindFirst<MallZone>()->TryGetShopPositionByZoneId(BuyShopZoneId::Fourth);
  ASSERT_FALSE(mall.IsInView(plot));

  const Task<> show = mall.Get<CurrencyShowMeManager>().Show(Meta);

  ASSERT_TRUE(mall.IdleUntil([] { return static_cast<bool>(FindElement("Message/Text")); }, 3));
  EXPECT_EQ(FindElement("Message/Text").Object->Get<Label>()->Text(), "Build a fourth store");
  EXPECT_TRUE(mall.IsInView(plot));
  EXPECT_TRUE(mall.IdleUntil([&] { return show.IsDone(); }, 8));
}

TEST_F(Warehouse, ShowMeLogsAndShowsNothingIfItIsRecordedAsBuiltButNotPaid) {
  MallSave().With(Progress, R"({"CurrentBuiltShops": [{"PointId": 20, "ShopType": 9}]})").Write(Folder());
  const LogLines log;

  PlayedWarehouse mall(Options());

  EXPECT_THAT(log.Get(), Contains(HasSubstr("Cannot find a gate of the stock")));
  EXPECT_TRUE(mall.Get<CurrencyShowMeManager>().Show(Meta).IsDone());
}

TEST_F(Warehouse, ShowMeLogsAndShowsNothingIfItHasNoGate) {
  WarehouseSave().Write(Folder());
  LogLines log;
  PlayedWarehouse mall(Options());
  ASSERT_THAT(ReadJson(R"({"_gateOrderControllers": []})", *mall.Area().StockInstance(), JsonMode::Fill),
              testing::IsEmpty());
  auto& showMe = mall.Get<CurrencyShowMeManager>();
  log.Clear();

  showMe.Begin();

  EXPECT_THAT(log.Get(), Contains(HasSubstr("Cannot find a gate of the stock")));
  EXPECT_TRUE(showMe.Show(Meta).IsDone());
}

TEST_F(Warehouse, PurchasesAndDeliveriesAreReportedOnceEach) {
  MallSave(2).Shops(5).Money(20000).Write(Folder());
  PlayedWarehouse mall(Options());
  Texts events;
  const Subscription recording = mall.Get<AnalyticsService>().Events().Subscribe([&](const AnalyticsEvent* event) {
    if (event->Name() == "Shop Item Install" || event->ToString().find("Fill stock truck") != std::string::npos)
      events.push_back(event->ToString());
  });

  mall.WalkTo(mall.Area().AreaIndicator().Position());
  ASSERT_TRUE(mall.IdleUntil([&] { return mall.Area().IsPurchased().Get(); }, 5));
  mall.Buy("Line1/Area");
  mall.Player()->ProductsHolder().AddProduct(Fuel);
  mall.Visit("Gate1/Zone", 2);

  EXPECT_THAT(events, testing::ElementsAre(
                          HasSubstr("\"TexasStockShop\""),
                          testing::AllOf(HasSubstr("\"Stock\""), HasSubstr("\"TexasStockShop_PackingTable_1\"")),
                          testing::AllOf(HasSubstr("Player Action"), HasSubstr(Fuel))));
}

TEST_F(Warehouse, MetaBoostPaysTheHighestRewardOfTheOpenGates) {
  WarehouseSave().Tables(1).StarsEarned().Crystals(5).Write(Folder());
  PlayedWarehouse mall(Options());
  const auto views = mall.CurrentScene().FindAll<BuffView>();
  const BuffView& pickup = **std::ranges::find(views, BuffType::MetaCurrency, &BuffView::Type);
  ASSERT_TRUE(mall.IdleUntil([&] { return pickup.Owner().IsActive(); }, 250));

  mall.WalkTo(pickup.Owner().Position());
  mall.ClosesPopups = false;
  mall.Tap("Pay");
  mall.Idle(1);

  EXPECT_EQ(mall.Balance(Meta), 10) << "the second gate, which pays 25, is closed";
  EXPECT_EQ(mall.Get<GoalsProfile>().CollectedBuffs, 1) << "goals count it";
  EXPECT_EQ(mall.Balance(Crystals), 0);
}

// Stars from the store unlock the boost before the first packing table.
TEST_F(Warehouse, MetaBoostIsNotOfferedUntilAGateIsOpen) {
  WarehouseSave().StarsEarned().Money(300).Write(Folder());
  PlayedWarehouse mall(Options());
  const auto views = mall.CurrentScene().FindAll<BuffView>();
  const BuffView& pickup = **std::ranges::find(views, BuffType::MetaCurrency, &BuffView::Type);
  const auto isOffered = [&] { return pickup.Owner().IsActive(); };
  EXPECT_FALSE(mall.IdleUntil(isOffered, 250));

  mall.Buy("Line1/Area");
  ASSERT_TRUE(mall.Gate().IsOpenGate());
  EXPECT_TRUE(mall.IdleUntil(isOffered, 250));
}

}  // namespace
}  // namespace Tidewell
