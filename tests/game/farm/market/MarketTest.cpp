/*
 * Opens a small market with an inline configuration and checks how stock, money and people move as
 * simulated frames pass. Workers carry products from piles to the shelves of a stall, and visitors
 * queue there, take what they need and pay into a money stack. Fill counts, payments, upgrades and
 * bought desks live in the saved progress, which the tests write to set a scene and read to judge
 * the result. Starting stock is written before OpenMarket(), and the stall helpers work only after
 * it, since market is null until then.
 */
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

const std::string Wheat = "Products/Wheat", Pumpkin = "Products/Pumpkin";

// A market with two cash boxes that sell wheat (10 Money) and pumpkins (18); the first is bought. Storages hold 8. The
// visitor limit is 2 and rises by 5 with the second cash box, but the queue has only 4 positions.
class MarketTest : public TestYard {
 protected:
  MarketTest() {
    Read(R"({ "_name": "Products", "_products": [
      { "_id": "Wheat", "_cost": 10, "_icon": "WheatSheaf", "_prefabVariants": ["templates/products/Wheat"] },
      { "_id": "Pumpkin", "_cost": 18, "_icon": "Pumpkin", "_prefabVariants": ["templates/products/Pumpkin"] }
    ] })",
         Products());
    // Read() fills the record that Assets::Load returns by reference, not a copy. An upgrade value
    // replaces the start value: the second WorkersCount level stands for 2.5 workers, which become
    // three, while a capacity of 6.9 is cut to 6.
    Read(R"({ "_marketCashBoxConfig": [
      { "_id": "Farm1/Desk1", "_maxStorageCapacity": 8, "_visitors": [
        { "IncrementVisitorsCount": 2,
          "ConditionData": { "$type": "FarmLevelConditionData", "_checkType": "GreaterThanOrEqualTo", "_farmLevel": 0 } },
        { "IncrementVisitorsCount": 5,
          "ConditionData": { "$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Desk2" } } ] },
      { "_id": "Farm1/Desk2", "_maxStorageCapacity": 8, "_visitors": [] } ],
      "_marketProductCountWeight": [{ "_count": 1, "_weight": 1 }, { "_count": 2, "_weight": 1 }],
      "_upgradesConfig": {
        "_statsStartValues": [
          { "_upgradeType": "WorkersCount", "_startValue": 0 },
          { "_upgradeType": "WorkersCapacity", "_startValue": 3 },
          { "_upgradeType": "WorkersSpeed", "_startValue": 3 } ],
        "_statsUpgradeValues": [
          { "_upgradeType": "WorkersCount", "_upgradeValues": [
            { "_upgradeValue": 1, "_coinsPrice": 1 }, { "_upgradeValue": 2.5, "_coinsPrice": 1 } ] },
          { "_upgradeType": "WorkersCapacity", "_upgradeValues": [{ "_upgradeValue": 6.9, "_coinsPrice": 1 }] } ] } })",
         Assets::Load<MarketGalleryConfig>("data/farms/farm1/Market.json"));

    container->Bind<CurrencyProfile>();
    container->Bind<CurrencyStorage>();
    container->Bind<FarmConditionKinds>();
    container->Bind<GameConditionsController>();
    container->Bind<PurchaseAreasRegister>();
    container->Bind<GlobalPurchaseAreaBoughtObservable>();
    container->Bind<PurchasableObjectBlockersHelper>();
    container->Bind<PurchaseAreaServicesLocator>();
    container->Bind<StorageProviderHelper>();
    container->Bind<VisitorCharacterPositionManager>();
    container->Bind<BuffsManager>();
    container->BindInstance(Assets::Load<MoneyStackConfig>("data/MoneyStackConfig.json"));
    container->Bind<CommonConfig>();
    container->Bind<TestAdsService>();
    container->Bind<AdsInterWithTimerService>();
    container->BindInstance(adsConfig);
    container->Bind<GameAdsBridge>();
    container->BindInstance(upgradeViews);
    container->Bind<DefaultGalleryUpgradeElementViewProvider>();
    container->BindInstance(panels);
    container->BindInstance(warnings);
    container->BindInstance(upgrades);
    progress.RxBoughtObjects.Add("Farm1/Desk1");
  }
  ~MarketTest() override {
    if (market) market->Dispose();
  }

  template <class T>
  static void Read(std::string_view text, T& record) {
    for (auto& mistake : ReadJson(text, record, JsonMode::Authored)) ADD_FAILURE() << mistake.ToText();
  }
  // The saved count is written before Initialize(), which receives the same id. Wheat stands at x
  // 3 and the other product at x 6, so the piles keep apart. Even a pile of 0 has an effect:
  // visitors want a product once a storage for it exists.
  ProductsStorage& AddPile(const std::string& product, int count) {
    auto& pile = *TemplateRef<ProductsStorage>("templates/farm/Pile")
                      .Instantiate(*container, nullptr, Place{{product == Wheat ? 3 : 6, 0, 6}});
    progress.InteractiveObjectsFillStates[product + " pile"] = count;
    pile.Initialize(product + " pile", product, container->Get<StorageProviderHelper>(), progress, Products());
    return pile;
  }
  // Sets the saved fill of a shelf at the first desk, for wheat under the key
  // Farm1/Desk1_storage_Products/Wheat. Call it before OpenMarket() so that the shelf starts with
  // this count.
  void Stock(const std::string& product, int count) {
    progress.InteractiveObjectsFillStates["Farm1/Desk1_storage_" + product] = count;
  }
  MarketGallery& OpenMarket() {
    Problems mistakes;
    // The market finds its stalls by child name, and the object ids tie them to the desks of the
    // configuration. Wait1 ends up at (-12, 0, 9) + (12, 0, -1) = (0, 0, 8), where the restocking
    // test expects the idle worker.
    text = Template::FromText(R"({
      "base": "templates/market/Market",
      "components": { "MarketGallery": { "_marketCashBoxes": ["Stall1", "Stall2"] } },
      "children": {
        "Stall1": { "base": "templates/market/StallArea",
                    "components": { "MarketCashboxPurchaseArea": { "_purchasableObjectId": "Farm1/Desk1" } } },
        "Stall2": { "base": "templates/market/StallArea", "position": [-9, 0, 0],
                    "components": { "MarketCashboxPurchaseArea": { "_purchasableObjectId": "Farm1/Desk2" } } },
        "Hiring": { "position": [-12, 0, 9], "children": { "Wait1": { "position": [12, 0, -1] } } },
        "Road": { "children": { "Start": { "position": [9, 0, -5] }, "End": { "position": [-9, 0, -7] } } }
      } })",
                              "market", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    market = text->Instantiate(*container)->Get<MarketGallery>();
    market->Initialize();
    return *market;
  }
  // Stalls are numbered from 1, so number 1 is index 0.
  MarketCashBox& Stall(int number = 1) const { return market->MarketCashBoxes()[number - 1]->CashBox(); }
  MarketStorage& Shelf(const std::string& product) const { return *Stall().FindStorage(product); }
  int Paid() const { return progress.MoneyStackProgress["Farm1/Desk1"]; }
  std::size_t Queue() const { return Stall().RxVisitorsQueue().Count(); }
  const std::vector<WorkerCharacter*>& Hands() const {
    return market->Owner().GetInChildren<GalleryStaffManager>()->SpawnedWorkers();
  }
  // Raises the level by one. It needs the progress entry of the gallery, so the tests open the
  // market first. After the first WorkersCount upgrade, Hands()[0] can be used without an
  // Advance().
  void Upgrade(GalleryUpgradeType type) {
    auto& level = *(*progress.GalleriesProgress.Find("MarketGallery"))->TryGetRxProgressValueFor(type);
    level = level + 1;
  }
  static std::string Sign(const MarketStorage& shelf) {
    return shelf.Owner().Find("Sign/Number")->Get<Label>()->Text();
  }
  // Adds up the active children, so it tells how many products are shown, which can be fewer than
  // are stored.
  static int Seen(const MarketStorage& shelf) {
    int seen = 0;
    for (auto& product : shelf.Owner().Find("Goods")->Children()) seen += product->IsActive();
    return seen;
  }

  Ref<PanelHelper> panels = New<PanelHelper>();
  Ref<PanelLoader<InterstitialTimerPopup>> warnings = New<PanelLoaderFromAddressedAssets<InterstitialTimerPopup>>(
      TemplateRef<InterstitialTimerPopup>(), PanelParentType::Game, PanelOptions::None);
  Ref<PanelLoader<GalleryUpgradesPopup>> upgrades = New<PanelLoaderFromAddressedAssets<GalleryUpgradesPopup>>(
      TemplateRef<GalleryUpgradesPopup>(), PanelParentType::Game, PanelOptions::None);
  GameAdsConfig adsConfig;
  GalleryUpgradeTypeViewsConfig upgradeViews;
  // The comma binds the profile before it is fetched. The constructor's body would be too late for
  // that, because members are initialised before it runs.
  PlayerProgressProfile& progress = (container->Bind<PlayerProgressProfile>(), container->Get<PlayerProgressProfile>());
  Ref<Template> text;
  MarketGallery* market = nullptr;
};

// ---- visitors

TEST_F(MarketTest, EveryProductThatLeavesAShelfIsPaidFor) {
  // Empty piles make both products wanted without adding supply, so the 6 of each on the shelves
  // are all there is to sell.
  AddPile(Wheat, 0);
  AddPile(Pumpkin, 0);
  Stock(Wheat, 6);
  Stock(Pumpkin, 6);
  OpenMarket();
  float closest = 100;
  for (int i = 0; i < 120 * 50; ++i) {
    Advance(Frame);
    auto& queue = Stall().RxVisitorsQueue();
    ASSERT_LE(queue.Count(), 2u);
    if (queue.Count() == 2)
      closest = std::min(closest, glm::distance(queue[0]->CurrentPosition(), queue[1]->CurrentPosition()));
  }
  ASSERT_EQ(Queue(), 2u);
  auto& hands = Stall().RxVisitorsQueue()[0]->ProductsHolder();
  // What the first visitor holds has left the shelf but is not paid for yet. A shelf at 1 and one
  // product in hand give 6 - 1 - 1 = 4 sold, worth 40 for wheat.
  const auto sold = [&](const std::string& product) {
    return 6 - Shelf(product).FillState() - hands.GetCountProducts(product);
  };
  EXPECT_EQ(Paid(), 10 * sold(Wheat) + 18 * sold(Pumpkin));
  EXPECT_EQ(std::min(Shelf(Wheat).FillState().Get(), Shelf(Pumpkin).FillState().Get()), 0)
      << "they come until something is sold out";
  EXPECT_GT(closest, 0.9f) << "nobody stands in somebody else";
}

TEST_F(MarketTest, ACustomerWaitsUntilTheShelfIsFilled) {
  AddPile(Wheat, 0);
  OpenMarket();
  Advance(20);
  ASSERT_EQ(Queue(), 2u);
  const VisitorCharacter* first = Stall().RxVisitorsQueue()[0];
  EXPECT_THAT(first->NeededProducts(), ElementsAre(Wheat)) << "nobody on this farm grows pumpkins";
  // The helper has one wheat and is told directly to deliver it, so no worker needs to be hired.
  // That pays for one sale of 10, and the served customer leaves the front of the queue with the
  // product.
  auto& helper = AddWorker({0, 0, -2.5f});
  helper.SetMaxProductsCapacity(1);
  helper.ProductsHolder().AddProduct(Wheat);
  Shelf(Wheat).InteractWithWorker(&helper, {}).Forget();
  Advance(3);
  EXPECT_EQ(Paid(), 10);
  EXPECT_NE(Stall().RxVisitorsQueue()[0], first);
  EXPECT_EQ(first->ProductsHolder().GetCountProducts(Wheat), 1);
}

TEST_F(MarketTest, NoVisitorSpawnsUntilASoldProductHasAStorage) {
  OpenMarket();
  Advance(10);
  EXPECT_EQ(Queue(), 0u);
  EXPECT_THAT(problems, IsEmpty());
  // The pile joins a market that is already open, so a storage that appears later has to be
  // noticed too.
  AddPile(Pumpkin, 0);
  Advance(10);
  EXPECT_GT(Queue(), 0u);
}

TEST_F(MarketTest, CompletedConditionRaisesTheVisitorLimitUpToTheQueueSize) {
  AddPile(Wheat, 0);
  OpenMarket();
  Advance(25);
  EXPECT_EQ(Queue(), 2u);
  // The limit becomes 2 + 5 = 7, but the four places cap the queue. The shelf stays empty
  // throughout, so nobody is served and leaves.
  progress.RxBoughtObjects.Add("Farm1/Desk2");
  Advance(25);
  EXPECT_EQ(Queue(), 4u) << "as many as there are places";
}

TEST_F(MarketTest, DisposeStopsSpawningAndSelling) {
  AddPile(Wheat, 0);
  Stock(Wheat, 8);
  OpenMarket();
  Advance(12);
  market->Dispose();
  // Taken after Dispose(), because sales up to that point are fine. Visitors may still leave the
  // queue afterwards, hence the looser check on its length.
  const int paid = Paid(), left = Shelf(Wheat).FillState();
  const std::size_t queue = Queue();
  EXPECT_THAT(market->Storages(), IsEmpty());
  Advance(20);
  EXPECT_EQ(Paid(), paid);
  EXPECT_EQ(Shelf(Wheat).FillState(), left);
  EXPECT_LE(Queue(), queue);
  EXPECT_THAT(problems, IsEmpty());
  // Keeps the destructor from disposing the market a second time.
  market = nullptr;
}

// ---- storages

TEST_F(MarketTest, AShelfTakesWhatItSellsUntilItIsFull) {
  Stock(Wheat, 7);
  OpenMarket();
  auto& shelf = Shelf(Wheat);
  EXPECT_EQ(Sign(shelf), "7/8");
  EXPECT_EQ(Seen(shelf), 7);
  auto& player = AddPlayer();
  auto& worker = AddWorker();
  // These are two questions: whether the shelf has room, and whether this worker could hand
  // something over right now.
  EXPECT_TRUE(shelf.CanBeFilledByWorker(worker));
  EXPECT_FALSE(shelf.CanInteractWithWorker(worker)) << "with empty hands";
  player.ProductsHolder().AddProduct(Wheat);
  player.ProductsHolder().AddProduct(Wheat);
  shelf.MarkAsBusy(worker);
  EXPECT_TRUE(shelf.CanInteractWithWorker(player)) << "he minds no such signs";
  EXPECT_FALSE(Shelf(Pumpkin).CanInteractWithWorker(player));
  // One call moves one product. There is no Advance() before the sign is read, so the shelf must
  // count it at once. The second call meets a full shelf and must leave the other wheat in the
  // player's hands.
  shelf.InteractWithWorker(&player, {}).Forget();
  EXPECT_EQ(Sign(shelf), "8/8") << "counts before it has arrived";
  EXPECT_FALSE(shelf.CanInteractWithWorker(player));
  EXPECT_TRUE(shelf.FindRefusalSign(player));
  EXPECT_EQ(shelf.RefusalText(player), "Full");
  shelf.InteractWithWorker(&player, {}).Forget();
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 1);
}

TEST_F(MarketTest, ASaveHoldsEachProductOnceWhereverItIsBetweenPileAndShelf) {
  ProductsStorage& pile = AddPile(Wheat, 3);
  OpenMarket();
  auto& worker = AddWorker();
  // Saves the progress in each of 60 frames, loads it into a fresh profile and adds up the fill
  // states. A product in somebody's hands or in flight must therefore be booked in exactly one
  // storage: a gap would give 2, a double entry 4.
  const auto expectThree = [&](const char* when) {
    for (int frame = 0; frame < 60; ++frame, Advance(Frame)) {
      const auto loaded = New<PlayerProgressProfile>();
      ReadJson(WriteJson(progress, JsonMode::Fill), *loaded, JsonMode::Fill);
      // The qualified name calls the version of ProfileSection itself and bypasses any override.
      loaded->ProfileSection::SectionLoaded(false);
      int count = 0;
      for (const auto& [id, fill] : loaded->InteractiveObjectsFillStates) count += fill;
      ASSERT_EQ(count, 3) << when << ", frame " << frame;
    }
  };

  for (int i = 0; i < 2; ++i) pile.InteractWithWorker(&worker, {}).Forget();
  expectThree("while the worker takes two");
  EXPECT_EQ(worker.ProductsHolder().ProductsCount(), 2);
  Shelf(Wheat).InteractWithWorker(&worker, {}).Forget();
  expectThree("while the worker delivers one");
  worker.ProductsHolder().ReturnProductsToSources({}).Forget();
  expectThree("while the worker puts the other back");
  // Two left the pile, one was delivered and one came back: 3 - 2 + 1 = 2.
  EXPECT_EQ(pile.FillState(), 2);
}

TEST_F(MarketTest, ASavedShelfMayHoldMoreThanItsCapacity) {
  Stock(Wheat, 11);
  OpenMarket();
  auto& shelf = Shelf(Wheat);
  // The surplus of a save is kept, not cut to the capacity. The sign tells the true number, while
  // no more than 8 products are shown.
  EXPECT_EQ(Sign(shelf), "11/8");
  EXPECT_EQ(Seen(shelf), 8);
  EXPECT_FALSE(shelf.CanBeFilledByWorker(AddWorker()));
}

TEST_F(MarketTest, ProductStaysInStorageIfTheVisitorIsFull) {
  Stock(Wheat, 2);
  OpenMarket();
  // A worker with a capacity of 1 plays the visitor. The second visit finds his hands full and
  // must not take anything from the shelf: 2 - 1 = 1.
  auto& full = AddWorker();
  full.SetMaxProductsCapacity(1);
  for (int i = 0; i < 2; ++i) {
    Shelf(Wheat).InteractWithVisitor(&full, {}).Forget();
    Advance(1);
  }
  EXPECT_EQ(full.ProductsHolder().ProductsCount(), 1);
  EXPECT_EQ(Shelf(Wheat).FillState(), 1);
}

// ---- workers

TEST_F(MarketTest, WorkerRestocksOnlyTheMissingAmountThenIdles) {
  auto& pile = AddPile(Wheat, 10);
  Stock(Wheat, 3);
  OpenMarket();
  // Without customers, the worker alone changes the shelf. It has room for 8 - 3 = 5, so with a
  // capacity of 3 he needs at least two trips, and the pile drops from 10 to 5.
  market->Owner().GetInChildren<VisitorsSpawner>()->DisableTemporarilySpawning();
  Advance(1);
  EXPECT_THAT(Hands(), IsEmpty());
  Upgrade(GalleryUpgradeType::WorkersCount);
  Advance(30);
  EXPECT_EQ(Shelf(Wheat).FillState(), 8);
  EXPECT_EQ(pile.FillState(), 5) << "no more than there was room for";
  ASSERT_EQ(Hands().size(), 1u);
  EXPECT_LT(glm::distance(Hands()[0]->CurrentPosition(), {0, 0, 8}), 0.1f) << "and rests";
}

TEST_F(MarketTest, WorkerDiscardsProductsThatDoNotFit) {
  Stock(Wheat, 7);
  Stock(Pumpkin, 8);
  OpenMarket();
  Upgrade(GalleryUpgradeType::WorkersCount);
  // One wheat fits, and the other has nowhere to go, as this test adds no pile to take it back.
  // Without a pile there are no customers either, so the shelf stays at 8.
  Hands()[0]->ProductsHolder().AddProduct(Wheat);
  Hands()[0]->ProductsHolder().AddProduct(Wheat);
  Advance(8);
  EXPECT_EQ(Shelf(Wheat).FillState(), 8);
  EXPECT_EQ(Hands()[0]->ProductsHolder().ProductsCount(), 0);
}

TEST_F(MarketTest, StoppedWorkersReleaseReservationsAndCanResume) {
  AddPile(Wheat, 10);
  OpenMarket();
  market->Owner().GetInChildren<VisitorsSpawner>()->DisableTemporarilySpawning();
  Upgrade(GalleryUpgradeType::WorkersCount);
  while (Hands()[0]->ProductsHolder().ProductsCount() < 2) Advance(Frame);
  auto& staff = *market->Owner().GetInChildren<GalleryStaffManager>();
  // Stopping has to undo the trip: the wheat leaves the worker's hands without reaching the shelf,
  // and the place he had reserved there becomes free for another worker.
  staff.StopWorkersAi();
  Advance(10);
  EXPECT_EQ(Hands()[0]->ProductsHolder().ProductsCount(), 0);
  EXPECT_EQ(Shelf(Wheat).FillState(), 0);
  EXPECT_TRUE(Shelf(Wheat).CanBeFilledByWorker(AddWorker())) << "nobody is on his way there any more";
  staff.ResumeWorkersAi();
  Advance(30);
  EXPECT_GE(Shelf(Wheat).FillState(), 7);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(MarketTest, WorkersSpawnWithADelayAndAllReceiveUpgrades) {
  OpenMarket();
  Upgrade(GalleryUpgradeType::WorkersCount);
  Upgrade(GalleryUpgradeType::WorkersCount);
  Advance(0.5);
  // Sampled early: fewer than three workers now and three later show that hiring is spread over
  // time.
  const std::size_t first = Hands().size();
  Advance(3);
  EXPECT_LT(first, 3u);
  ASSERT_EQ(Hands().size(), 3u) << "two and a half are three";
  // Bought after the hiring, so the new capacity has to reach workers who are already there.
  Upgrade(GalleryUpgradeType::WorkersCapacity);
  for (auto* worker : Hands()) EXPECT_EQ(worker->ProductsHolder().MaxProductsCapacity(), 6);
}

}  // namespace
}  // namespace Tidewell
