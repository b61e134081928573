// The rules of building and visiting a shop, shown on a few of the city mall's shops.
#include "engine/motion/ModelView.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/carrying/ProductsTray.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/IceRunner.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "tests/play/mall/ShopVisits.h"

namespace Tidewell {
namespace {

using enum ShopElementType;
using testing::ElementsAre;

class ShopTest : public MallTest {
 protected:
  static BaseProductContainer& Shelf(const Shop& shop, int index) {
    return dynamic_cast<BaseProductContainer&>(shop.ContainersShopElements().at(index).ShopObject());
  }
  // Puts one product on the shelf, as a worker would.
  static void Refill(PlayedMall& mall, BaseProductContainer& shelf) {
    mall.Player()->ProductsHolder().AddProduct(shelf.ProductId());
    shelf.InteractWithWorker(mall.Player(), {}).Forget();
  }
  static bool IsHeadOfQueue(const Shop& shop, VisitorState state) {
    return !shop.VisitorsQueueReadOnly().IsEmpty() && shop.VisitorsQueueReadOnly()[0]->CurrentState() == state;
  }
};

// ---- building

TEST_F(ShopTest, PlayerWhoStandsJustBelowAPriceAndCoversItPays) {
  MallSave().Shop(ShopTypes::FoodMarket, false).Money(500).Write(Folder());
  PlayedMall mall(Options());
  OldPurchaseArea& area = ShopOf(mall, ShopTypes::FoodMarket).ContainersShopElements()[0].PurchaseArea();
  const glm::vec3 price = area.AreaIndicator().Position();

  mall.WalkTo(price - glm::vec3(0, 0, 2.7f));
  EXPECT_FALSE(mall.IdleUntil([&] { return area.IsPurchased().Get(); }, 3)) << "he stands clear of it";
  mall.WalkTo(price - glm::vec3(0, 0, 1));

  EXPECT_TRUE(mall.IdleUntil([&] { return area.IsPurchased().Get(); }, 3));
}

TEST_F(ShopTest, APurchaseIsSavedAndOpensTheNextAreaAtThePlotsPrice) {
  MallSave().Shops(1).Shop(ShopTypes::ZooMarket, false).Money(1000).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::ZooMarket);
  OldPurchaseArea& shelfArea = shop.ContainersShopElements()[0].PurchaseArea();
  OldPurchaseArea& deskArea = shop.CashBoxShopElements()[0].PurchaseArea();
  const auto openSources = [&] {
    return std::ranges::count_if(shop.InfiniteProductsSources(),
                                 [](const auto& source) { return source.ShopObject().CanBeInteracted; });
  };
  std::vector<std::string> bought;
  const Subscription watch = shop.ShopObjectBought().Subscribe(
      [&](const ShopObjectBoughtInfo& info) { bought.push_back(Format("{0} {1}", info.ElementType, info.OrderId)); });
  EXPECT_EQ(shelfArea.ProgressId(), "ZonePurchase_ZooMarket_Container_1");
  EXPECT_FALSE(deskArea.Owner().IsActive());
  EXPECT_FALSE(shop.OpenShopLevelUpgradeArea().Owner().IsActive());
  EXPECT_FALSE(shop.StaffRooms()[0].EnvironmentObject().IsActive());
  EXPECT_EQ(openSources(), 0);

  mall.WalkTo(shelfArea.AreaIndicator().Position(), [&] { return !bought.empty(); });
  mall.Idle(5);

  EXPECT_THAT(bought, ElementsAre("Container 1"));
  EXPECT_THAT(mall.Get<CurrentShopProgressProfile>().CurrentShopContainersProgress.Items(), ElementsAre("1"));
  EXPECT_EQ(mall.Get<OldPlayerProgressProfile>().MaxPurchaseZoneCostBought, shelfArea.InitializePrice());
  EXPECT_EQ(shop.GetBuiltObjectsCountByType(Container), 1);
  EXPECT_EQ(openSources(), 1);
  EXPECT_THAT(shop.GetActiveProductsId(), ElementsAre(Shelf(shop, 0).ProductId()));
  EXPECT_TRUE(deskArea.Owner().IsActive());
  EXPECT_EQ(shop.GetCurrentMaxZonePrice(), 52) << "30 * 1.75, truncated";
  EXPECT_TRUE(shop.Visitors().IsEmpty()) << "the desk brings the first visitors";
}

TEST_F(ShopTest, WorkerWhoHasJustSetOutWalksAroundAShelfThatIsBought) {
  MallSave().Shop(ShopTypes::FoodMarket, false).Workers(1).Money(500).Write(Folder());
  PlayedMall mall(Options());
  const Shop& shop = ShopOf(mall, ShopTypes::FoodMarket);
  const auto& element = shop.ContainersShopElements()[0];
  const SceneObject& shelf = element.ShopObject().Owner();
  const glm::vec3 from = shelf.Position() + glm::vec3(0, 0, 1.5f), to = shelf.Position() - glm::vec3(0, 0, 1.5f);
  ASSERT_EQ(shop.StaffManager().WorkerSpawnedCount(), 1);
  shop.StaffManager().StopWorkersAi();
  WorkerCharacter& worker = *shop.StaffManager().SpawnedWorkers()[0];
  worker.Owner().SetPosition(from);
  const Subscription setOut = mall.Get<GlobalPurchaseAreaBoughtObservable>().ObsPurchaseAreaBought().Subscribe(
      [&] { worker.MoveToPointAsync(to, {0, 0, 1}, CancellationToken()).Forget(); });

  mall.WalkTo(element.PurchaseArea().AreaIndicator().Position());
  ASSERT_TRUE(mall.IdleUntil([&] { return element.PurchaseArea().IsPurchased().Get(); }, 3));
  float farthestAside = 0;
  EXPECT_TRUE(mall.IdleUntil(
      [&] {
        const glm::vec3 place = worker.CurrentPosition();
        farthestAside = std::max(farthestAside, std::abs(place.x - shelf.Position().x));
        return glm::distance(place, to) < 0.1f;
      },
      5));

  EXPECT_GT(farthestAside, 0.8f) << "he walked through it";
}

TEST_F(ShopTest, ACompleteShopIgnoresTheProgressOfTheShopUnderConstruction) {
  MallSave()
      .Shops(1)
      .Shop(ShopTypes::ZooMarket, false)
      .With("CurrentShopProgressProfile",
            R"({"CurrentShopContainersProgress": ["1"], "CurrentShopCashboxProgress": ["1"]})")
      .Write(Folder());
  PlayedMall mall(Options());
  mall.Idle(5);
  const Shop& complete = ShopOf(mall, ShopTypes::FoodMarket);
  const Shop& unfinished = ShopOf(mall, ShopTypes::ZooMarket);

  EXPECT_EQ(complete.GetBuiltObjectsCountByType(Container), 5);
  EXPECT_EQ(complete.GetCurrentMaxZonePrice(), 0);
  EXPECT_EQ(complete.Visitors().Count(), 6u);
  EXPECT_TRUE(complete.OpenShopLevelUpgradeArea().Owner().IsActive());
  EXPECT_EQ(unfinished.GetPurchasedShopObjects(Container).size(), 1u);
  EXPECT_EQ(unfinished.Visitors().Count(), 2u);
  EXPECT_TRUE(mall.Get<CurrentShopProgressProfile>().CurrentShopStaffProgress.IsEmpty());
  EXPECT_THROW(complete.GetBuiltObjectsCountByType(Trash), std::out_of_range);
  EXPECT_THROW(complete.GetPurchasedShopObjects(StaffRoom), std::logic_error);
}

TEST_F(ShopTest, UnknownSavedIdsCountTowardsCompletionButLeaveNothingToTheNextShop) {
  MallSave()
      .Shop(ShopTypes::FoodMarket, false)
      .With("CurrentShopProgressProfile", R"({"CurrentShopCashboxProgress": ["1", "2"],
                                              "CurrentShopContainersProgress": ["1", "4", "x", "y"]})")
      .Money(1000)
      .Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::FoodMarket);

  for (const int shelf : {1, 2}) {
    const OldPurchaseArea& area = shop.ContainersShopElements()[shelf].PurchaseArea();
    mall.WalkTo(area.AreaIndicator().Position(), [&] { return area.IsPurchased().Get(); });
    ASSERT_TRUE(mall.IdleUntil([&] { return area.IsPurchased().Get(); }, 10));
    EXPECT_TRUE(shop.IsCompleted().Get());
  }

  EXPECT_TRUE(mall.Get<CurrentShopProgressProfile>().CurrentShopContainersProgress.IsEmpty());
}

TEST_F(ShopTest, ASavedStaffRoomWhoseBlockerIsMissingIsShownOnlyByTheClassesThatRestoreIt) {
  for (const auto& [type, isShown] :
       {std::pair{ShopTypes::TexasFarmerShop, true}, std::pair{ShopTypes::TexasClothesShop, false}}) {
    MallSave(2)
        .Shop(type, false)
        .With("CurrentShopProgressProfile", R"({"CurrentShopStaffProgress": ["1"]})")
        .Write(Folder());
    PlayedMall mall(Options());
    EXPECT_EQ(ShopOf(mall, type).StaffRooms()[0].EnvironmentObject().IsActive(), isShown) << EnumName(type);
  }
}

TEST_F(ShopTest, WorkersAreOfferedTheSourcesInTheOrderOfTheShopsClass) {
  // G: a generator, I: an infinite source.
  const auto sourcesOf = [](const Shop& shop) {
    std::string kinds;
    for (const BaseShopObject* source : shop.GetPurchasedShopObjects(Generator))
      kinds += dynamic_cast<const InfiniteProductSource*>(source) ? 'I' : 'G';
    return kinds;
  };
  {
    MallSave(1).Shops(9).Write(Folder());
    PlayedMall mall(Options());
    EXPECT_EQ(sourcesOf(ShopOf(mall, ShopTypes::FoodMarket)), "III");
    EXPECT_EQ(sourcesOf(ShopOf(mall, ShopTypes::CandyShop)), "IG");
    EXPECT_EQ(sourcesOf(ShopOf(mall, ShopTypes::Burger)), "GG");
    EXPECT_EQ(sourcesOf(ShopOf(mall, ShopTypes::BarShop)), "IG");
  }
  MallSave(2).Shops(9).Write(Folder());
  PlayedMall mall(Options());
  EXPECT_EQ(sourcesOf(ShopOf(mall, ShopTypes::TexasBarShop)), "GI");
}

// ---- income

TEST(ShopIncome, BonusesAddUpAndTheMonthlyCardMultipliesTheirSum) {
  EXPECT_EQ(GetTotalIncomeModifier(0, 0, 0, 0), Decimal(1));
  EXPECT_EQ(GetTotalIncomeModifier(Decimal(0.1), 20, Decimal(0.05), Decimal(0.1)), Decimal(1.485));
}

TEST_F(ShopTest, ALevelBoughtInThePopupRaisesTheTakingsOfDeskAndTrucksAtOnce) {
  MallSave(2).Shop(ShopTypes::TexasFoodCourtShop).Shop(ShopTypes::TexasFarmerShop).Money(1000).Write(Folder());
  PlayedMall mall(Options());
  for (const ShopTypes type : {ShopTypes::TexasFoodCourtShop, ShopTypes::TexasFarmerShop}) {
    Shop& shop = ShopOf(mall, type);
    const glm::vec3 zone = shop.OpenShopLevelUpgradeArea().Owner().Position();
    mall.ClosesPopups = true;
    mall.Idle(30);  // until the offers have come and gone
    mall.WalkTo(zone + glm::vec3(0, 0, -1.5));
    mall.ClosesPopups = false;
    mall.WalkTo(zone, [] { return FindElement("Upgrade").CanBeTapped; });
    mall.Idle(1.5);
    const auto piles = shop.Owner().GetAllInChildren<CurrencyStack>();
    for (CurrencyStack* pile : piles) pile->AddRawIncome(100);

    mall.Tap("Upgrade");

    for (CurrencyStack* pile : piles) EXPECT_EQ(pile->RxCurrentFinalIncome().Get(), 110) << Format("{0}", type);
    mall.Tap("Close");
    mall.Idle(1.5);
  }
}

TEST_F(ShopTest, AManagerLevelAndThePlayersBonusRaiseTheTakingsAtOnce) {
  MallSave().Shops(1).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::FoodMarket);
  CurrencyStack& pile = shop.CashBoxes().front()->CurrencyStack();
  auto& progress = mall.Get<OldPlayerProgressProfile>();
  pile.AddRawIncome(100);

  **progress.ManagersLevelProgress.Find(shop.ShopManager().CardType()) = 2;
  EXPECT_EQ(pile.RxCurrentFinalIncome().Get(), 120);

  progress.PlayerUpgradesSaveData.BanknotePackCostProgress = 1;
  mall.Idle(0.1);
  EXPECT_EQ(pile.RxCurrentFinalIncome().Get(), 130);
}

TEST_F(ShopTest, BuyingTheMonthlyCardRaisesTheTakingsAlsoOfATruckThatIsBoughtLater) {
  MallSave(2)
      .Shop(ShopTypes::TexasFoodCourtShop, false)
      .With("CurrentShopProgressProfile", R"({"CurrentShopIntermediateProgress": ["1"]})")
      .Money(1000)
      .Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::TexasFoodCourtShop);
  mall.ClosesPopups = true;
  mall.Idle(15);  // until the offers have come and gone
  mall.ClosesPopups = false;
  auto& card = mall.Get<InappMonthlyCardManager>();
  card.TryShowMonthlyCardPopup();
  mall.Tap("BuyCard");
  mall.Tap("ConfirmPurchase");
  ASSERT_TRUE(mall.IdleUntil([&] { return card.GetIncomeBonusPercent(ConsumableCurrencyTypes::Money) > 0; }, 15));
  mall.ClosesPopups = true;

  const OldPurchaseArea& area = *shop.GetPurchasableElements(FoodTruckConverter).at(0).PurchaseArea;
  mall.Player()->Owner().SetPosition(area.AreaIndicator().Position());
  ASSERT_TRUE(mall.IdleUntil([&] { return area.IsPurchased().Get(); }, 10));
  mall.Player()->Owner().SetPosition(shop.EnterPosition());
  mall.Idle(1);
  CurrencyStack& pile = *shop.Owner().GetInChildren<CurrencyStack>(false);
  pile.AddRawIncome(100);

  EXPECT_EQ(pile.RxCurrentFinalIncome().Get(), 120);
}

TEST_F(ShopTest, TheSignChangesWithTheLastLevelOfARangeAndStaysAfterARestart) {
  const auto grade = [](PlayedMall& mall) {
    return ShopOf(mall, ShopTypes::FoodMarket).Owner().Find("Grade")->Get<ModelView>()->ModelName();
  };
  MallSave().Shops(1).Money(1000).Write(Folder());
  {
    PlayedMall mall(Options());
    mall.Player()->Owner().SetPosition(
        ShopOf(mall, ShopTypes::FoodMarket).OpenShopLevelUpgradeArea().Owner().Position());
    for (int level = 1; level <= 3; ++level) {
      EXPECT_EQ(grade(mall), "") << level;
      mall.Tap("Content/Upgrade");
    }
    EXPECT_EQ(grade(mall), "SignGrade1");
  }
  PlayedMall mall(Options());
  EXPECT_EQ(grade(mall), "SignGrade1");
}

// ---- visitors

TEST_F(ShopTest, ANewVisitorComesInThroughTheEntrance) {
  MallSave().Shops(1).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  const Shop& shop = ShopOf(mall, ShopTypes::FoodMarket);
  Ref<ShopVisitorModel> visitor;
  Subscription arrival = shop.Visitors().Added().Subscribe([&](const auto& added) { visitor = added.Item; });
  ASSERT_TRUE(mall.IdleUntil([&] { return visitor != nullptr; }, 60));
  arrival.Dispose();

  float nearest = 100;
  ASSERT_TRUE(mall.IdleUntil(
      [&] {
        nearest = std::min(nearest, glm::distance(visitor->Character().CurrentPosition(), shop.EnterPosition()));
        return visitor->CurrentState() == VisitorState::MovingToContainer;
      },
      60));
  EXPECT_LT(nearest, 0.5f);
}

TEST_F(ShopTest, ALockedCashBoxHoldsTheVisitorThatReachesIt) {
  MallSave().Shop(ShopTypes::Games).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Games);
  const ShopVisits visits(shop);
  shop.LockInteractWithCashbox();
  mall.Idle(30);
  EXPECT_TRUE(IsHeadOfQueue(shop, VisitorState::InteractingWithCashbox));
  EXPECT_EQ(shop.VisitorsQueueReadOnly().Count(), 6u);
  EXPECT_EQ(visits.Takings(), 0);

  shop.UnlockInteractWithCashbox();

  EXPECT_TRUE(mall.IdleUntil([&] { return shop.VisitorsQueueReadOnly().Count() == 5; }, 3));
  EXPECT_EQ(visits.Takings(), 15);
}

TEST_F(ShopTest, APlayerWhoBringsGoodsToACashDeskIsToldToEmptyHisHands) {
  MallSave()
      .Shop(ShopTypes::FoodMarket, false)
      .With("CurrentShopProgressProfile",
            R"({"CurrentShopContainersProgress": ["1"], "CurrentShopCashboxProgress": ["1"]})")
      .Write(Folder());
  PlayedMall mall(Options());
  const Shop& shop = ShopOf(mall, ShopTypes::FoodMarket);
  int refusals = 0;
  const Subscription counting = mall.Player()->Refused().Subscribe([&] { ++refusals; });
  mall.Player()->ProductsHolder().AddProduct(Shelf(shop, 0).ProductId());

  mall.WalkTo(shop.CashBoxes().front()->PlayerTriggerAreaTransform().ToWorld({0, 0, 1.15f}));
  mall.Idle(2);

  EXPECT_GT(refusals, 0);
}

TEST_F(ShopTest, TheBinTakesGoodsFromAPlayerOnItsMarkButNotFromOneAtTheStaffDoor) {
  MallSave().Shop(ShopTypes::FoodMarket).Write(Folder());
  PlayedMall mall(Options());
  SceneObject& shop = ShopOf(mall, ShopTypes::FoodMarket).Owner();
  const glm::vec3 mark = shop.Find("Bin/Zone/Mat")->Position(), door = shop.Find("StaffRoom/Spot")->Position();
  const auto hasGoods = [&] { return mall.Player()->ProductsHolder().ProductsCount() > 0; };
  mall.Player()->ProductsHolder().AddProduct("Mall/Apple");

  mall.ClosesPopups = true;
  mall.WalkTo(door);
  mall.Idle(1);
  EXPECT_TRUE(hasGoods());
  mall.WalkTo(mark);

  EXPECT_TRUE(mall.IdleUntil([&] { return !hasGoods(); }, 2));
}

TEST_F(ShopTest, AQueueLongerThanItsPositionsContinuesTheLine) {
  MallSave().Shop(ShopTypes::Games).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Games);
  shop.LockInteractWithCashbox();
  mall.Idle(30);
  const Ref<ShopVisitorModel> last = shop.VisitorsQueueReadOnly().Items().back();
  const std::vector positions{shop.QueuePositions()[0], shop.QueuePositions()[1]};

  last->WalkToQueuePlace(shop.CashBoxFirstElement(), positions, 2, {}).Forget();
  mall.Idle(5);

  const glm::vec3 expected = 2.0f * positions[1]->Position() - positions[0]->Position();
  EXPECT_LT(glm::distance(last->Character().CurrentPosition(), expected), 0.1f);
}

TEST_F(ShopTest, WithoutAFreeAttractionTheHeadOfTheQueueWaitsUnpaidUntilThePlayerCleansOne) {
  MallSave().Shop(ShopTypes::Games).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Games);
  const ShopVisits visits(shop);
  const auto isDirty = [](const Shop::Element& element) {
    return dynamic_cast<DirtableObject&>(element.ShopObject()).RxIsDirty().Get();
  };
  ASSERT_TRUE(mall.IdleUntil([&] { return std::ranges::all_of(shop.IntermediateShopElements(), isDirty); }, 200));
  const int takings = visits.Takings();
  mall.Idle(10);
  EXPECT_TRUE(IsHeadOfQueue(shop, VisitorState::WaitingForIntermediate));
  EXPECT_EQ(visits.Takings(), takings);
  const Ref<ShopVisitorModel> head = shop.VisitorsQueueReadOnly()[0];

  mall.WalkTo(shop.IntermediateShopElements()[0].ShopObject().GetWorkerInteractionPoint().Position());

  EXPECT_TRUE(mall.IdleUntil([&] { return head->CurrentState() == VisitorState::ComingToExit; }, 20));
}

TEST_F(ShopTest, AtARefilledShelfOnlyThePetShopsVisitorKeepsItsPlace) {
  for (const ShopTypes type : {ShopTypes::FoodMarket, ShopTypes::ZooMarket}) {
    TemporaryFolder folder;
    LaunchOptions options = Options();
    options.Data = folder.Path();
    MallSave()
        .Shop(type, false)
        .With("CurrentShopProgressProfile",
              R"({"CurrentShopContainersProgress": ["1"], "CurrentShopCashboxProgress": ["1"]})")
        .Write(options.Data);
    PlayedMall mall(options);
    BaseProductContainer& shelf = Shelf(ShopOf(mall, type), 0);
    mall.Idle(20);
    const auto queue = shelf.VisitorsQueue().Items();
    ASSERT_EQ(queue.size(), 2u);

    Refill(mall, shelf);
    mall.Idle(6);

    const int served = type == ShopTypes::ZooMarket ? 0 : 1;
    EXPECT_EQ(queue[served]->Character().ProductsHolder().ProductsCount(), 1) << Format("{0}", type);
    EXPECT_THAT(shelf.VisitorsQueue().Items(), ElementsAre(queue[1 - served]));
  }
}

TEST_F(ShopTest, OnlyGuestsOfAShopWithTablesCarryTheirProductsOnATray) {
  MallSave().Shops(1).Shop(ShopTypes::Burger).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  for (const ShopTypes type : {ShopTypes::FoodMarket, ShopTypes::Burger}) {
    const Shop& shop = ShopOf(mall, type);
    BaseProductsHolder* load = nullptr;
    const auto isSomethingCarried = [&] {
      for (const auto& visitor : shop.Visitors())
        if (visitor->Character().ProductsHolder().ProductsCount() > 0) load = &visitor->Character().ProductsHolder();
      return load != nullptr;
    };
    ASSERT_TRUE(mall.IdleUntil(isSomethingCarried, 60)) << Format("{0}", type);

    EXPECT_EQ(dynamic_cast<ProductsTray*>(load) != nullptr, type == ShopTypes::Burger);
    EXPECT_TRUE(load->Owner().IsActiveInHierarchy());
  }
}

TEST_F(ShopTest, AVisitorThatWaitsForACabinHoldsUpItsShelf) {
  MallSave().Shop(ShopTypes::Cloth).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Cloth);
  for (const Shop::Element& cabin : shop.IntermediateShopElements()) cabin.ShopObject().CanBeInteracted = false;
  mall.Idle(40);
  std::vector<Ref<ShopVisitorModel>> waiting, queued;
  for (const auto& visitor : shop.Visitors())
    if (visitor->CurrentState() == VisitorState::WaitingForIntermediate) waiting.push_back(visitor);
  for (int i = 0; i < 3; ++i) std::ranges::copy(Shelf(shop, i).VisitorsQueue(), std::back_inserter(queued));
  ASSERT_FALSE(waiting.empty());
  EXPECT_THAT(queued, testing::UnorderedElementsAreArray(shop.Visitors().Items()));

  for (const Shop::Element& cabin : shop.IntermediateShopElements()) cabin.ShopObject().CanBeInteracted = true;
  mall.Idle(0.6);

  EXPECT_EQ(shop.IntermediateShopElements()[0].ShopObject().CurrentState().Get(), ShopObjectState::PendingInteraction);
  EXPECT_TRUE(mall.IdleUntil([&] { return waiting[0]->CurrentState() == VisitorState::ComingToExit; }, 30));
}

TEST_F(ShopTest, UsingARinkCabinStartsItsSkaterAndDisposingTheShopStopsIt) {
  MallSave(3).Shop(ShopTypes::AlaskaIcerinkShop).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::AlaskaIcerinkShop);
  const Ref<IceRunner> skater = shop.Owner().GetInChildren<IceRunner>();
  ASSERT_TRUE(mall.IdleUntil([&] { return skater->IsSkating(); }, 60));
  const glm::vec3 start = skater->CurrentPosition();
  mall.Idle(1);
  EXPECT_TRUE(skater->Owner().IsActiveInHierarchy());
  EXPECT_GT(glm::distance(skater->CurrentPosition(), start), 0.5f);

  shop.Dispose();
  mall.Idle(0.1);

  EXPECT_FALSE(skater->IsSkating());
}

TEST_F(ShopTest, APackerShopsVisitorSkipsAProductThatLostItsShelvesAndDoesNotPayForIt) {
  MallSave().Shop(ShopTypes::Ikea).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Ikea);
  const ShopVisits visits(shop);
  ASSERT_TRUE(mall.IdleUntil([&] { return shop.Visitors().Count() == 6; }, 5));
  const auto onTheirWay = std::ranges::count_if(
      shop.Visitors(), [](const auto& visitor) { return visitor->CurrentState() == VisitorState::ComingToShop; });
  ASSERT_GT(onTheirWay, 0);
  std::set<std::string> errors;
  const Log::Listener earlier = Log::Listen([&](LogLevel level, const std::string& line) {
    if (level >= LogLevel::Error) errors.insert(line);
  });

  for (const Shop::Element& shelf : shop.ContainersShopElements()) shelf.ShopObject().Owner().SetActive(false);
  mall.Idle(45);
  Log::Listen(earlier);

  EXPECT_EQ(visits.ServedCount(), onTheirWay);
  EXPECT_EQ(visits.Takings(), 0);
  EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("Selected container is null")));
}

TEST_F(ShopTest, AVisitorWhoseWalkIsCancelledGivesItsReservationBack) {
  MallSave().Shop(ShopTypes::Games).Write(Folder());
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, ShopTypes::Games);
  ASSERT_TRUE(mall.IdleUntil([&] { return IsHeadOfQueue(shop, VisitorState::InteractingWithCashbox); }, 30));
  const Ref<ShopVisitorModel> visitor = shop.VisitorsQueueReadOnly()[0];
  shop.LockInteractWithCashbox();  // for those behind it
  ASSERT_TRUE(mall.IdleUntil([&] { return visitor->CurrentState() == VisitorState::MovingToIntermediate; }, 5));
  const auto reservedCount = [&] {
    return std::ranges::count_if(shop.IntermediateShopElements(), [](const Shop::Element& element) {
      return element.ShopObject().CurrentState() == ShopObjectState::PendingInteraction;
    });
  };
  ASSERT_EQ(reservedCount(), 1);

  visitor->MoveToken.Cancel();
  mall.Idle(0.1);

  EXPECT_EQ(reservedCount(), 0);
}

TEST_F(ShopTest, DisposingShopsAtWorkEndsEveryRouteQuietly) {
  for (const int mallNumber : {1, 2, 3}) {
    MallSave(mallNumber).Shops(9).Workers(2).Write(Folder());
    PlayedMall mall(Options());
    mall.Idle(40);
    std::vector<std::pair<Ref<ShopVisitorModel>, VisitorState>> visitors;
    std::vector<Ref<BaseProductContainer>> shelves;
    for (Shop* shop : mall.CurrentScene().FindAll<Shop>(false)) {
      for (const auto& visitor : shop->Visitors())
        if (visitor->CurrentState() < VisitorState::MovingToStand)
          visitors.emplace_back(visitor, visitor->CurrentState());
      for (auto* shelf : shop->Owner().GetAllInChildren<BaseProductContainer>()) shelves.emplace_back(shelf);
      shop->Dispose();
    }

    mall.Idle(10);

    EXPECT_TRUE(mall.CurrentScene().FindAll<Shop>(true).empty());
    for (const auto& [visitor, state] : visitors) EXPECT_EQ(visitor->CurrentState().Get(), state);
    for (const auto& shelf : shelves) EXPECT_TRUE(shelf->VisitorsQueue().IsEmpty());
  }
}

}  // namespace
}  // namespace Tidewell
