/*
 * Runs purchase areas built from the farm template against a price list, a purse and a walking
 * player, and reads the outcome from the saved profile, the balance and the price board. The
 * fixture hands one shared set of services to the areas it creates, so a purchase in one area
 * reaches the others through the set of bought ids, which is what unblocks them. Most tests follow
 * the same path: add an area, earn money, walk in, let time pass, then compare. The last two tests
 * need no world and check price scaling and the validation of price lists directly.
 */
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/galleries/BaseGallery.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/purchase/GalleryPurchaseArea.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Gives the base area a component name of its own, so that a template can contain it. AddArea
// fills the base's fields under that name.
class TestArea : public BasePurchaseArea {
 public:
  FIELDS(TestArea) { f.Base<BasePurchaseArea>(); }
};

// Both lifecycle methods only count and skip the base versions, so the gallery needs no setup of
// its own, and a call made twice can be told from one made once.
class CountingGallery : public BaseGallery {
 public:
  using Super = BaseGallery;
  void Initialize() override { ++Initialized; }
  void Dispose() override { ++Disposed; }

  int Initialized = 0, Disposed = 0;
};

// TestYard with the services that purchase areas need.
class MarketDay : public TestYard {
 protected:
  // The bindings have to come before ads.Construct, which takes the currency storage and the timer
  // service out of the container. The members panels, popups and adsConfig are ready by then,
  // because member initialisers run before the constructor body.
  MarketDay() {
    container->Bind<CurrencyProfile>();
    container->Bind<PlayerProgressProfile>();
    container->Bind<CurrencyStorage>();
    container->Bind<FarmConditionKinds>();
    container->Bind<GameConditionsController>();
    container->Bind<PurchaseAreasRegister>();
    container->Bind<GlobalPurchaseAreaBoughtObservable>();
    container->Bind<PurchasableObjectBlockersHelper>();
    container->Bind<CommonConfig>();
    container->Bind<TestAdsService>();
    container->Bind<AdsInterWithTimerService>();
    ads.Construct(*panels, container->Get<CurrencyStorage>(), adsConfig, container->Get<AdsInterWithTimerService>(),
                  *popups);
  }

  Ref<PanelHelper> panels = New<PanelHelper>();
  Ref<PanelLoader<InterstitialTimerPopup>> popups = New<PanelLoaderFromAddressedAssets<InterstitialTimerPopup>>(
      TemplateRef<InterstitialTimerPopup>(), PanelParentType::Game, PanelOptions::None);
  GameAdsConfig adsConfig;
  GameAdsBridge ads;
};

// Sells a barn for 1000 Money, a press for 40 Money and 2 wheat (blocked by the barn), a free bench (likewise), and a
// flower for 1 Money.
class PurchaseAreaTest : public MarketDay {
 protected:
  PurchaseAreaTest() : player(AddPlayer()) {
    ComponentRegister::Add<TestArea>();
    // Starts the player away from the origin, where AddArea leaves its areas, so that creating an
    // area is not yet a visit.
    player.Owner().SetPosition({10, 0, 10});
    // An object's full id is the list name, a slash and its own name, so Barn becomes "Test/Barn".
    // Blockers, saves and AddArea use that form. Bench has no cost data at all, which differs from
    // a price that gets rounded to zero.
    const Problems mistakes = ReadJson(R"({ "_name": "Test", "_objects": [
      { "_name": "Barn", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1000 }] } },
      { "_name": "Press", "_blockerByOtherPurchases": ["Test/Barn"], "_costData": {
          "_currencyCosts": [{ "_currencyType": "Money", "_amount": 40 }],
          "_productCosts": [{ "_productId": "Test/Wheat", "_amount": 2 }] } },
      { "_name": "Bench", "_blockerByOtherPurchases": ["Test/Barn"] },
      { "_name": "Flower", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 }] } }
    ] })",
                                       objects, JsonMode::Authored);
    // Reported with ADD_FAILURE because the fatal ASSERT macros return from the function and can't
    // be used in a constructor.
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();

    // The locator has to be complete before the first AddArea, which passes it to Initialize.
    services.CurrencyStorage = &currencies;
    services.AudioService = &container->Get<AudioService>();
    services.VibrationBridge = &container->Get<VibrationBridge>();
    services.AdsBridge = &ads;
    services.ProgressProfile = &progress;
    services.PurchaseAreasRegister = &container->Get<PurchaseAreasRegister>();
    services.GlobalBoughtObservable = &container->Get<GlobalPurchaseAreaBoughtObservable>();
    services.PurchasableObjectsConfig = &objects;
    services.PurchasableObjectBlockersHelper = &container->Get<PurchasableObjectBlockersHelper>();
    services.AnalyticsService = &container->Get<AnalyticsService>();
    services.CommonProfile = &container->Get<CommonProfile>();
    events = services.AnalyticsService->Events().Subscribe(
        [this](const AnalyticsEvent* event) { noted.push_back(event->ToString()); });
    // Counts the global signal that an area was bought. Tests use it to tell a purchase made by
    // the player from an object that is merely shown as bought.
    signals = services.GlobalBoughtObservable->ObsPurchaseAreaBought().Subscribe([this] { ++celebrations; });
  }

  // Puts a TestArea on the farm template and initialises it at once, so blockers and saved
  // progress must be set up before the call if a test wants them seen at the start. The name
  // selects the config entry: "Press" looks for "Test/Press". A name without an entry is allowed,
  // as the Ghost test shows. The coefficient scales the price: 0.4 turns Flower's 1 into 0.
  TestArea& AddArea(const std::string& name, float priceCoef = 1) {
    Problems mistakes;
    const auto made = Template::FromText(R"({ "base": "templates/farm/PurchaseArea", "components": { "TestArea": {
      "_purchasableObjectId": "Test/)" + name +
                                             R"(", "_areaIndicator": "ForSale/Board",
      "_productsFlyPoint": "ForSale/Board", "_playerTrigger": "ForSale/Zone", "_activePurchasingStateObject": "ForSale",
      "_completedPurchaseStateObject": "Bought", "_completedPurchaseParticlesObject": "Coins",
      "_moneyParticles": "ForSale/Board/Money" } } })",
                                         name, mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    // Keeps a reference to the template for as long as the fixture lives, since areas made from it
    // stay in use after this method returns.
    templates.push_back(made);
    auto& area = *made->Instantiate(*container)->Get<TestArea>();
    area.Initialize(services, priceCoef, GalleryType::Farm);
    return area;
  }
  void Earn(int amount) { currencies.AddCurrency(ConsumableCurrencyTypes::Money, amount, {"test", "purse"}); }
  int Balance() const { return currencies.GetCurrencyValue(ConsumableCurrencyTypes::Money); }
  // One frame is enough for the area to notice the player: the test with the price rounded to zero
  // expects the purchase straight after this call.
  void Come() {
    player.Owner().SetPosition({0, 0, 0});
    Advance(Frame);
  }
  // Tests read the balance and the remainder right after this, so these frames must cover the
  // settling of an interrupted payment.
  void Leave() {
    player.Owner().SetPosition({10, 0, 10});
    Advance(3 * Frame);
  }
  // Reads the unpaid money from the save, not from the board. Both lookups are dereferenced
  // unchecked, so call it only while the object has saved progress with a Money entry. A completed
  // purchase removes that progress.
  int Left(const std::string& name) {
    return *progress.ObjectsPurchaseProgress.Find("Test/" + name)
                ->CurrentCurrencyCosts.Find(ConsumableCurrencyTypes::Money);
  }
  static bool IsForSale(const TestArea& area) { return area.Owner().Find("ForSale")->IsActive(); }
  static bool Stands(const TestArea& area) { return area.Owner().Find("Bought")->IsActive(); }
  // The visible cost cells, such as "960 2".
  static std::string Price(const TestArea& area) {
    std::string price;
    // Hidden cells are skipped, so a cost that is fully paid drops out: Press goes from "40 2" to
    // "2" once its money is in.
    for (auto& cell : area.Owner().Find("ForSale/Board/Price/Cells")->Children())
      if (cell->IsActive()) price += (price.empty() ? "" : " ") + cell->Find("Amount")->Get<Label>()->Text();
    return price;
  }

  PurchasableObjectsConfig objects;
  PlayerCharacter& player;
  PurchaseAreaServicesLocator services;
  // The base constructor has bound the profile before this initialiser runs. Tests also write to
  // it directly to stand in for an earlier session or a purchase made elsewhere.
  PlayerProgressProfile& progress = container->Get<PlayerProgressProfile>();
  CurrencyStorage& currencies = container->Get<CurrencyStorage>();
  std::vector<Ref<Template>> templates;
  std::vector<std::string> noted;
  int celebrations = 0;
  // Declared last and so destroyed first, before noted and celebrations, which the callbacks write
  // to.
  Subscription events, signals;
};

TEST_F(PurchaseAreaTest, PartialPaymentIsSavedAndCompletedOnTheNextVisit) {
  auto& barn = AddArea("Barn");
  EXPECT_EQ(Price(barn), "1K");
  Earn(300);
  Come();
  Advance(0.3);
  // At 1000 in 1.8 seconds, 0.3 seconds pay about 167 and leave about 833. The tolerance absorbs
  // the error of whole frames.
  EXPECT_NEAR(Left("Barn"), 830, 30) << "1000 in 1.8 seconds";
  EXPECT_EQ(Balance(), 300) << "leaves in one sum";
  // The balance still reads 300, so it alone would allow 250. The check has to take the payment in
  // progress into account.
  EXPECT_FALSE(currencies.HasEnoughCurrency(ConsumableCurrencyTypes::Money, 250)) << "and can't be spent twice";
  // 300 Money lasts 0.54 seconds at that pace. With 0.8 seconds gone, the payment has used it up
  // and has been charged.
  Advance(0.5);
  EXPECT_EQ(Left("Barn"), 700);
  EXPECT_EQ(Price(barn), "700");
  EXPECT_EQ(Balance(), 0);
  EXPECT_TRUE(IsForSale(barn));

  Leave();
  Earn(2000);
  // Drops the events of the first visit, so the analytics check below can only be met by the visit
  // that completes the purchase.
  noted.clear();
  Come();
  Advance(2.2);
  // 2000 less the 700 still owed, not less the full 1000.
  EXPECT_EQ(Balance(), 1300);
  EXPECT_TRUE(barn.IsPurchased());
  EXPECT_TRUE(Stands(barn));
  EXPECT_FALSE(IsForSale(barn));
  EXPECT_EQ(celebrations, 1);
  EXPECT_TRUE(progress.RxBoughtObjects.Contains("Test/Barn"));
  // Completion puts the id into the bought set and erases the remainder, so no stale price stays
  // in the save.
  EXPECT_FALSE(progress.ObjectsPurchaseProgress.Contains("Test/Barn"));
  EXPECT_THAT(noted, Contains(HasSubstr("Building Install")));
}

// What a visit may spend is settled when it begins. The first 300 goes into the barn, while the
// 900 earned 0.2 seconds later stays in the purse although 700 is still owed. Only a new visit
// draws on it, leaving 900 - 700 = 200.
TEST_F(PurchaseAreaTest, IncomeThatArrivesDuringAVisitIsLeftForTheNextOne) {
  auto& barn = AddArea("Barn");
  Earn(300);
  Come();
  Advance(0.2);
  Earn(900);
  Advance(3);
  EXPECT_EQ(Left("Barn"), 700);
  EXPECT_EQ(Balance(), 900);

  Leave();
  Come();
  Advance(2.2);
  EXPECT_TRUE(barn.IsPurchased());
  EXPECT_EQ(Balance(), 200);
}

TEST_F(PurchaseAreaTest, LeavingMidPaymentChargesOnlyTheAmountPaid) {
  AddArea("Barn");
  Earn(1000);
  Come();
  Advance(0.5);
  Leave();
  const int left = Left("Barn");
  // Half a second at the usual pace pays about 278 and leaves about 722, within the accepted 700
  // to 780.
  EXPECT_NEAR(left, 740, 40);
  // The purse held exactly the price, so whatever was paid must have lowered both numbers equally.
  EXPECT_EQ(Balance(), left) << "not a coin is lost";
  // Another second away from the area shows that payment does not go on without the player.
  Advance(1);
  EXPECT_EQ(Left("Barn"), left);
}

TEST_F(PurchaseAreaTest, OpensWhenUnblockedAndTakesProductsAfterMoney) {
  auto& press = AddArea("Press");
  auto& bench = AddArea("Bench");
  // A blocked object shows neither its board nor its finished form. The block holds back even the
  // bench, which costs nothing.
  EXPECT_FALSE(IsForSale(press) || IsForSale(bench) || Stands(bench));
  // Stands in for buying the barn. Both areas react inside this call, as no time passes before the
  // checks.
  progress.RxBoughtObjects.Add("Test/Barn");
  EXPECT_TRUE(IsForSale(press));
  EXPECT_TRUE(bench.IsPurchased()) << "is free";
  EXPECT_TRUE(progress.RxBoughtObjects.Contains("Test/Bench"));
  EXPECT_EQ(celebrations, 0) << "what is free comes without noise";

  Advance(1.5);  // let GrowInAnimation finish
  Earn(100);
  for (int i = 0; i < 3; ++i) player.ProductsHolder().AddProduct("Test/Wheat");
  Come();
  Advance(1);
  // One second in, the money is still being paid and no wheat has been touched.
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 3);
  Advance(1.05);
  // One wheat has already left the player's hands, yet the board still asks for 2: a product
  // leaves the holder earlier than it is counted.
  EXPECT_EQ(Price(press), "2") << "money is paid";
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 2);
  Advance(1);
  EXPECT_TRUE(press.IsPurchased());
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 1);
  EXPECT_EQ(Balance(), 60);
}

TEST_F(PurchaseAreaTest, BoardCountsAProductThatWasStillFlyingWhenThePlayerLeft) {
  progress.RxBoughtObjects.Add("Test/Barn");
  auto& press = AddArea("Press");
  Earn(100);
  for (int i = 0; i < 2; ++i) player.ProductsHolder().AddProduct("Test/Wheat");

  Come();
  // Steps frame by frame to stop just as the first wheat leaves the hands. The limit of 600 frames
  // makes a payment that never starts fail the test instead of hanging it.
  for (int frame = 0; frame < 600 && player.ProductsHolder().ProductsCount() == 2; ++frame) Advance(Frame);
  Leave();

  // The wheat in flight is counted although its owner has gone: 2 - 1 = 1. The money cell is gone
  // because the 40 was paid first.
  EXPECT_EQ(Price(press), "1");
}

// 1 times 0.4 rounds to 0. Bench, without any cost, is bought as soon as nothing blocks it, but a
// price that only became zero keeps the area for sale until the player steps in, and the purchase
// is celebrated.
TEST_F(PurchaseAreaTest, PriceRoundedToZeroStillRequiresEnteringTheArea) {
  auto& flower = AddArea("Flower", 0.4f);
  EXPECT_TRUE(IsForSale(flower));
  Come();
  EXPECT_TRUE(flower.IsPurchased());
  EXPECT_EQ(celebrations, 1);
}

TEST_F(PurchaseAreaTest, AlreadyBoughtObjectAppearsWithoutEffectsOrAnalytics) {
  // The id is in the set before the area exists, as after loading a save, so Initialize must show
  // the finished object without going through a purchase.
  progress.RxBoughtObjects.Add("Test/Barn");
  EXPECT_TRUE(Stands(AddArea("Barn")));
  EXPECT_EQ(celebrations, 0);
  EXPECT_THAT(noted, IsEmpty());
}

TEST_F(PurchaseAreaTest, SavedRemainderKeepsOnlyThePartsThatThePriceHasNow) {
  progress.RxBoughtObjects.Add("Test/Barn");
  PurchaseAreaProfileData& saved = progress.ObjectsPurchaseProgress["Test/Press"];
  saved.CurrentCurrencyCosts[ConsumableCurrencyTypes::Money] = 15;
  saved.CurrentProductsCost["Test/NoLongerMade"] = 8;

  const TestArea& press = AddArea("Press");

  // Money continues from the saved 15 instead of 40. The 8 left of the vanished product is more
  // than the 2 wheat asked now, so the full 2 remain.
  EXPECT_EQ(Price(press), "15 2");
  // 15 + 2. The vanished product must be gone from the save as well, or its 8 would still be
  // counted.
  EXPECT_EQ(progress.ObjectsPurchaseProgress["Test/Press"].RemainingCost(), 17);
}

TEST_F(PurchaseAreaTest, PriceThatAsksForAnotherProductTakesWhatWasPaidIntoAccount) {
  progress.RxBoughtObjects.Add("Test/Barn");
  PurchaseAreaProfileData& saved = progress.ObjectsPurchaseProgress["Test/Press"];
  saved.CurrentCurrencyCosts[ConsumableCurrencyTypes::Money] = 15;
  // The saved product is not the wheat that the price names, but its remainder carries over: 1
  // left becomes 1 wheat, and 0 left means that the products are settled and only money is shown.
  for (const auto& [left, price] : {std::pair(1, "15 1"), std::pair(0, "15")}) {
    // Creating an area rewrites the saved entry, as the test above shows, so each round sets the
    // products again.
    saved.CurrentProductsCost = {{"Test/NoLongerAsked", left}};
    EXPECT_EQ(Price(AddArea("Press")), price);
  }
}

TEST_F(PurchaseAreaTest, GalleryAreaStartsAndDisposesItsGalleryOnlyOnceItIsBought) {
  ComponentRegister::Add<CountingGallery>();
  container->BindInstance(New<BuffsManager>());
  Problems mistakes;
  // The path "." makes the area use the gallery on its own object, here the CountingGallery.
  const auto made = Template::FromText(R"({ "base": "templates/farm/PurchaseArea", "components": {
    "GalleryPurchaseArea": { "_purchasableObjectId": "Test/Flower", "_gallery": "." }, "CountingGallery": {} } })",
                                       "Flower", mistakes);
  ASSERT_THAT(mistakes, IsEmpty());
  const auto unbought = made->Instantiate(*container), bought = made->Instantiate(*container);
  // Moves one copy out of the player's reach. The other stays at the origin, where Come leads him.
  unbought->SetPosition({-10, 0, -10});
  Earn(1);

  for (const auto& root : {unbought, bought})
    root->Get<GalleryPurchaseArea>()->Initialize(services, 1, GalleryType::Hotel);
  Come();
  Advance(3);
  // Both areas are disposed, so the zero counts below show that a gallery which never started is
  // not disposed either.
  for (const auto& root : {unbought, bought}) root->Get<GalleryPurchaseArea>()->Dispose();

  EXPECT_EQ(bought->Get<CountingGallery>()->Initialized, 1);
  EXPECT_EQ(bought->Get<CountingGallery>()->Disposed, 1);
  EXPECT_EQ(unbought->Get<CountingGallery>()->Initialized, 0);
  EXPECT_EQ(unbought->Get<CountingGallery>()->Disposed, 0);
}

TEST_F(PurchaseAreaTest, UnknownIdHidesTheAreaAndLogsAnError) {
  auto& ghost = AddArea("Ghost");
  EXPECT_FALSE(IsForSale(ghost) || Stands(ghost));
  // Exactly one problem is logged, and it names the missing id.
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Test/Ghost")));
}

TEST(PurchaseCostTest, PricesAreScaledInSinglePrecisionAndRoundedToEven) {
  PurchaseAreaCostConfigData cost;
  ASSERT_TRUE(
      ReadJson(R"({ "_currencyCosts": [{ "_currencyType": "Money", "_amount": 5 }] })", cost, JsonMode::Authored)
          .empty());
  // Halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4, 0.5 gives 0 and 1.5 gives 2. The
  // float 0.7 is slightly below 0.7, so its product with 5 is 3.5 only after rounding to single
  // precision; in double it stays under 3.5 and would give 3. Likewise 0.1 would give 1 instead of
  // 0.
  const std::pair<float, int> scaled[] = {{1, 5}, {0.5f, 2}, {0.7f, 4}, {0.1f, 0}, {0.3f, 2}};
  for (auto [coefficient, amount] : scaled)
    EXPECT_EQ(PurchaseAreaRuntimeCostData(cost, coefficient).GetCurrencyCosts()[0].currencyAmount, amount)
        << coefficient;
}

TEST(PurchaseCostTest, ListsInWhichSomethingCanNeverBeBoughtAreRefused) {
  // In order: two objects that block each other, a blocker id that matches no object, a repeated
  // object and a repeated currency.
  const std::pair<const char*, const char*> mistakes[] = {
      {R"([{ "_name": "A", "_blockerByOtherPurchases": ["Test/B"] }, { "_name": "B", "_blockerByOtherPurchases": ["Test/A"] }])",
       "A can never be bought"},
      {R"([{ "_name": "A", "_blockerByOtherPurchases": ["Tset/B"] }, { "_name": "B" }])", "A can never be bought"},
      {R"([{ "_name": "A" }, { "_name": "A" }])", "A is listed twice"},
      {R"([{ "_name": "A", "_costData": { "_currencyCosts": [{ "_currencyType": "Money", "_amount": 1 },
                                                             { "_currencyType": "Money", "_amount": 2 }] } }])",
       "Money is listed twice"},
  };
  for (const auto& [list, message] : mistakes) {
    PurchasableObjectsConfig config;
    const Problems problems =
        ReadJson(std::string(R"({ "_name": "Test", "_objects": )") + list + "}", config, JsonMode::Authored);
    // One problem per list is required, even for the cycle, where both objects are stuck but only
    // A is reported. The fatal check also protects the access to the first element below.
    ASSERT_EQ(problems.size(), 1u) << message;
    EXPECT_THAT(problems[0].ToText(), HasSubstr(message));
  }
}

}  // namespace
}  // namespace Tidewell
