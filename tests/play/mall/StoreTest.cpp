#include "framework/ui/PanelLoader.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/popups/ShopManagerCardView.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/bundles/InAppBundlesConfig.h"
#include "game/store/cards/LootBoxOpener.h"
#include "game/store/common/PurchaseJournal.h"
#include "game/store/deals/DailyRewardManager.h"
#include "game/store/shop/FreeItemTrackers.h"
#include "game/store/shop/InappShopConfig.h"
#include "game/store/shop/InappShopManager.h"
#include "game/store/shop/InappShopPopup.h"
#include "tests/play/ListenerFaults.h"
#include "tests/play/damage/JsonDamage.h"
#include "tests/play/mall/PlayedStore.h"

// Buying in the mall's store, and its popups.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::ElementsAre;

class StoreTest : public PlayedStoreTest {};

// ---- real money

struct Product {
  const char* Name;
  const char* Button;
  int Crystals, Cards;
};

class StoreProductTest : public StoreTest, public testing::WithParamInterface<Product> {
 protected:
  StoreProductTest() { StoreSave().Write(Folder()); }
  void BuyUntilKilledAt(const std::string& text) {
    PlayUntilKilledAt(text, [this] {
      Start();
      OpenStore();
      Tap(GetParam().Button);
      ConfirmPurchase();
      Idle(1);
    });
  }
  void ExpectGrantedAndChargedOnce() {
    EXPECT_EQ(Balance(Crystals), GetParam().Crystals);
    EXPECT_EQ(Cards(), GetParam().Cards);
    EXPECT_EQ(Charges(), 1u);
  }
};

TEST_P(StoreProductTest, DoubleTapChargesOnceAndTheCounterWaitsForTheRewardPopup) {
  Start();
  OpenStore();
  Log::Listen([](LogLevel level, const std::string& line) {
    if (level >= LogLevel::Error) EXPECT_THAT(line, testing::ContainsRegex("already in progress|Not implemented"));
  });
  DoubleTap(GetParam().Button);
  ConfirmPurchase();
  Idle(2);
  EXPECT_FALSE(FindElement(GetParam().Button).CanBeTapped);
  Idle(4);
  EXPECT_TRUE(IsVisible("RewardPopup"));
  EXPECT_EQ(Text("StorePopup/Purse/Crystals/Counter"), "0");
  CloseRewardPopup();
  Idle(1);
  EXPECT_EQ(Text("StorePopup/Purse/Crystals/Counter"), std::to_string(GetParam().Crystals));
  ExpectGrantedAndChargedOnce();
}

TEST_P(StoreProductTest, PurchaseDuringWhoseGrantEverySubscriberFailsIsGrantedOnce) {
  Start();
  OpenStore();
  Tap(GetParam().Button);
  ConfirmPurchase();
  CollectErrors();
  {
    const ListenerFaults faults(ListenerFaults::Always);
    Idle(PurchaseJournal::GrantDelaySeconds + 1);
    EXPECT_TRUE(Profile().NotHandledPurchases.empty());
  }
  Kill();
  Start();
  Idle(8);
  ExpectGrantedAndChargedOnce();
}

TEST_P(StoreProductTest, KillBeforeTheGrantOrDuringItsPopupLosesNothingAndRepeatsNothing) {
  Start();
  OpenStore();
  Tap(GetParam().Button);
  ConfirmPurchase();
  Idle(2);
  Kill();
  Start();
  ASSERT_EQ(Balance(Crystals), 0);
  OpenStore();
  if (IsVisible(GetParam().Button)) Tap(GetParam().Button);  // the player tries again
  ASSERT_TRUE(Game().IdleUntil([] { return IsVisible("RewardPopup"); }, 6));
  Kill();
  Start();
  Idle(6);
  ExpectGrantedAndChargedOnce();
}

TEST_P(StoreProductTest, ProcessKilledBeforeThePaymentIsSavedGrantsItAtTheNextStart) {
  ASSERT_NO_FATAL_FAILURE(BuyUntilKilledAt("ProcessPurchase called"));
  Start();
  OpenStore();
  if (IsVisible(GetParam().Button)) Tap(GetParam().Button);  // the player tries again
  CloseRewardPopup();
  ExpectGrantedAndChargedOnce();
}

TEST_P(StoreProductTest, ProcessKilledAtEachLaterStepOfOnePurchaseGrantsAndChargesOnce) {
  ASSERT_NO_FATAL_FAILURE(BuyUntilKilledAt("af_purchase"));
  // Each start gets one step further. The third ends inside the grant, between two payouts of a bundle.
  for (const char* step : {"Skip the repeated", "Transaction is complete", "Buy crystals in shop", "Granted "}) {
    ASSERT_NO_FATAL_FAILURE(PlayUntilKilledAt(step, [this] {
      Start();
      Idle(8);
    }));
  }
  Start();
  Idle(8);
  ExpectGrantedAndChargedOnce();
  EXPECT_TRUE(Profile().NotHandledPurchases.empty());
}

TEST_P(StoreProductTest, PurchaseIsGrantedOnTheMapIfThePlayerHasLeft) {
  Start();
  OpenStore();
  Tap(GetParam().Button);
  ConfirmPurchase();
  Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Idle(7);
  ExpectGrantedAndChargedOnce();
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
}

TEST_P(StoreProductTest, CancelledPurchaseGrantsNothingAndCanBeRepeated) {
  Start();
  OpenStore();
  Tap(GetParam().Button);
  Tap("CancelPurchase");
  Tap("PurchaseFailed/Ok");
  EXPECT_EQ(Charges(), 0u);
  Tap(GetParam().Button);
  ConfirmPurchase();
  CloseRewardPopup();
  ExpectGrantedAndChargedOnce();
}

INSTANTIATE_TEST_SUITE_P(Kinds, StoreProductTest,
                         testing::Values(Product{"Pack", "Pack1/Buy", 80, 0}, Product{"Bundle", "BuyBundle", 240, 14}),
                         [](const auto& test) { return test.param.Name; });

TEST_F(StoreTest, GrantSkipsBadPayoutsAndStartsASpecialOffersCooldown) {
  StoreSave().With("InappShopProfile", R"({"SpecialOfferProfileData": null})").Write(Folder());
  Start();
  CollectErrors();
  Get<PurchaseJournal>().ApplyPurchase(
      {.ProductName = "special_offer_bundle", .Payout = {{"Crystals", 7.9}, {"Money", -1}, {"Gold", 5}, {"Cloth", 2}}});
  Idle(6);
  EXPECT_THAT(Errors, ElementsAre(testing::HasSubstr("pays out -1"), testing::HasSubstr("Cannot parse Gold")));
  EXPECT_EQ(Balance(Crystals), 7);
  EXPECT_EQ(Balance(Money), 0);
  EXPECT_EQ(Cards(), 2);
  EXPECT_TRUE(Profile().SpecialOfferProfileData.IsCoolDownInProcess);
  EXPECT_FALSE(Profile().ProductBoughtCount.Contains("special_offer_bundle"));
}

TEST_F(StoreTest, TapOnAPictureDoesWhatTheButtonBelowItDoesUnlessThatCostsCrystals) {
  StoreSave().Crystals(30).Write(Folder());
  Start();
  OpenStore();
  Idle(0.5);
  const auto tapPicture = [this](const std::string& tile) {
    SceneObject& picture = *FindElement(tile + "/Picture").Object;
    picture.GetInParents<ScrollView>()->ShowItem(*picture.Get<RectTransform>());
    Idle(0.5);
    const glm::vec2 middle = FindElement(tile + "/Picture").Center;
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
      EventSystem::Current()->Process({0, middle, phase});
    Idle(1);
  };

  tapPicture("Series/Step1");
  const int balance = Balance(Crystals);
  EXPECT_GT(balance, 30);
  tapPicture("Boxes/MediumBox");
  EXPECT_EQ(Balance(Crystals), balance);
}

TEST_F(StoreTest, OnAPhoneWithACutoutTheBalancesLeaveTitleAndCloseButtonFree) {
  StoreSave().Write(Folder());
  LaunchOptions options = Options();
  options.Notch.y = 130;
  Start(options);
  OpenStore();
  Idle(0.5);
  const float balances = FindElement("Purse/Row").Object->Get<RectTransform>()->WorldCorners()[0].y;
  for (const char* name : {"StorePopup/Title", "StorePopup/Close"})
    EXPECT_LT(FindElement(name).Object->Get<RectTransform>()->WorldCorners()[1].y, balances) << name;
}

TEST_F(StoreTest, BundleCardDoesNotPromiseAnUnfilledPayout) {
  StoreSave().Write(Folder());
  Start();
  CollectErrors();
  FindProduct("bundle_opening")->Payouts.push_back({.CurrencyName = "Coins"});
  OpenStore();
  Idle(0.5);

  std::vector<std::string> texts;
  for (const Label* label : FindElement("BuyBundle").Object->Parent()->GetAllInChildren<Label>())
    texts.push_back(label->Text());
  EXPECT_THAT(texts, testing::Contains("240"));
  EXPECT_THAT(texts, testing::Not(testing::Contains("-1")));
}

TEST_F(StoreTest, BundleWhoseGrantIsHeldUpReleasesTheInputAndIsStillGranted) {
  StoreSave().Write(Folder());
  Start();
  OpenStore();
  Tap("BuyBundle");
  ConfirmPurchase();
  Idle(1);
  Time::SetScale(0);
  EXPECT_FALSE(EventSystem::Current()->IsEnabled());
  Idle(21);
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
  Time::SetScale(1);
  CloseRewardPopup();
  EXPECT_EQ(Balance(Crystals), 240);
}

// ---- opening

TEST_F(StoreTest, StoreThatCannotBeReachedChargesNothingAndSellsOnceItIsBack) {
  StoreSave().Write(Folder());
  const std::string ledger = Folder() + "/mall/store/ledger.json";
  std::filesystem::create_directories(ledger);  // nobody can read it
  CollectErrors();
  Start();
  OpenStore();
  Tap("Pack1/Buy");
  EXPECT_FALSE(FindElement("Pack1/Buy").CanBeTapped);
  EXPECT_TRUE(Game().IdleUntil([] { return FindElement("Pack1/Buy").CanBeTapped; }, 12));
  EXPECT_EQ(Text("Pack1/Buy/Text"), "...");

  std::filesystem::remove(ledger);
  EXPECT_TRUE(Game().IdleUntil([] { return Text("Pack1/Buy/Text") == "$0.99"; }, 12));
  EXPECT_EQ(Text("BuyBundle/Text"), "$1.99");
  Tap("Pack1/Buy");
  ConfirmPurchase();
  CloseRewardPopup();
  EXPECT_EQ(Balance(Crystals), 80);
  EXPECT_EQ(Charges(), 1u);
}

TEST_F(StoreTest, StoreOpensAgainAfterAFailedOpening) {
  StoreSave().Write(Folder());
  Start();
  CollectErrors();
  // LoadPanel throws while another instance is shown, so the test shows one of its own.
  const auto& config = Get<InappShopConfig>();
  FreeCrystalsAccessibilityTracker crystals(config.FreeCrystals, Profile(), Get<InGameTimer>());
  FreeLootBoxAccessibilityTracker boxes(config.ADLootBox, Profile().FreeLootBoxLastOpenTime,
                                        Profile().DailyAdLootBoxOpenedCount, Get<InGameTimer>());
  const auto deals = World::Current().Scenes().back()->GetContainer().Create<DailyRewardManager>(nullptr);
  auto& loader = Get<PanelLoader<InappShopPopup>>();
  loader.LoadPanel().Forget();
  ASSERT_TRUE(Game().IdleUntil([&] { return loader.GetPanel() != nullptr; }, 3));
  loader.GetPanel()->SetTrackers(crystals, boxes, boxes, *deals, InappShopCategory::Crystals);
  loader.GetPanel()->Show();

  Get<InappShopManager>().OpenShop(InappShopCategory::None);
  Idle(0.5);
  ASSERT_THAT(Errors, testing::Contains(testing::HasSubstr("Can't load Panel")));

  CloseStore();
  Idle(1);
  OpenStore();
  Idle(0.5);
  EXPECT_TRUE(IsVisible("StorePopup"));
}

// ---- bundles

TEST_F(StoreTest, NewBundlesAnnounceThemselvesOnceAndNeverOverAnotherPopupOrATutorial) {
  StoreSave(3).With("InappShopProfile", R"({"ShowedBundleOfferPopupOneTimeByProductName": []})").Write(Folder());
  Start();
  Tap("BuyBundle");
  ConfirmPurchase();
  Idle(8);
  EXPECT_TRUE(IsVisible("RewardPopup"));
  EXPECT_EQ(OpenPopups(), 1);
  Get<TutorialPlayStateProxy>().IsTutorialPlaying = true;
  CloseRewardPopup();
  Idle(3);
  EXPECT_EQ(OpenPopups(), 0);
  Get<TutorialPlayStateProxy>().IsTutorialPlaying = false;
  Tap("BundleOfferPopup/Close");
  Idle(1.5);
  EXPECT_EQ(Text("BundleOfferPopup/Name"), "Snowdrift bundle");

  Start(Day(3, 12));  // quits with the third popup open
  Tap("BundleOfferPopup/Close");
  Idle(3);
  EXPECT_FALSE(IsVisible("BundleOfferPopup"));
  EXPECT_EQ(Get<InAppBundleScheduler>().AvailableBundlesSortedByConfig().Count(), 2u);
}

TEST_F(StoreTest, FiveNewBundlesGiveThreePopupsAndOneWithoutAProductCannotBeBought) {
  StoreSave().Write(Folder());
  Start();
  CollectErrors();
  auto& bundles = Get<InAppBundlesConfig>().Bundles;
  const std::vector shipped = bundles;
  ReenterMall([&] {
    bundles.assign(5, shipped.front());
    for (int i = 0; i < 5; ++i) bundles[i].ProductName = Format("bundle_{0}", i);
  });

  int popups = 0;
  for (; popups < 5 && Game().IdleUntil([] { return IsVisible("BundleOfferPopup"); }, 3); ++popups) {
    EXPECT_FALSE(IsVisible("BuyBundle"));
    Tap("BundleOfferPopup/Close");
    Idle(1.5);
  }
  EXPECT_EQ(popups, 3);
  EXPECT_EQ(Get<InAppBundleScheduler>().AvailableBundlesSortedByConfig().Count(), 5u);
  ReenterMall([&] { bundles = shipped; });  // later tests share the loaded configuration
}

TEST_F(StoreTest, CarouselShowsNewBundlesFirstAndStepsBackWhenItsLastCardIsBought) {
  StoreSave(3)
      .With("InappShopProfile", R"({"ShowedNotificationOneTimeByProductName": ["bundle_opening", "bundle_snowdrift"]})")
      .Write(Folder());
  Start();
  OpenStore();
  const auto shownBundle = [this] {
    Idle(0.6);
    return FindElement("BuyBundle").Object->Parent()->Find("Name")->Get<Label>()->Text();
  };
  EXPECT_EQ(shownBundle(), "Roundup bundle");
  EXPECT_FALSE(FindElement("PreviousBundle").CanBeTapped);
  const auto swipe = [this](glm::vec2 by) {
    const glm::vec2 from = FindElement("BuyBundle").Center + glm::vec2(0, 50);
    New<ScriptedInput>()->Drag(from, from + by, 0.2).Forget();
    Idle(1);
  };
  swipe({100, 0});
  swipe({-10, -100});  // scrolls the store
  EXPECT_EQ(shownBundle(), "Roundup bundle");
  swipe({-100, 0});
  EXPECT_EQ(shownBundle(), "Opening bundle");
  Game().Tap("NextBundle");
  EXPECT_EQ(shownBundle(), "Snowdrift bundle");
  Game().Tap("BuyBundle");
  ConfirmPurchase();
  CloseRewardPopup();
  EXPECT_EQ(shownBundle(), "Opening bundle");
  EXPECT_FALSE(FindElement("NextBundle").CanBeTapped);
  EXPECT_EQ(Balance(Crystals), 900);
}

// ---- loot boxes and cards

TEST_F(StoreTest, LootBoxIsPaidOnceAndItsCardsSurviveAKillBeforeItIsOpened) {
  StoreSave().Crystals(100).Write(Folder());
  Start();
  OpenStore();
  DoubleTap("MediumBox/Buy");
  Kill();
  Start();
  EXPECT_EQ(Balance(Crystals), 70);
  const auto& cards = Get<ManagerCardsStorage>();
  EXPECT_EQ(Cards(), 5);
  EXPECT_EQ(cards.GetCountManagerCards(BaseCardType::FoodMarket) + cards.GetCountManagerCards(BaseCardType::Cloth), 5);
}

TEST_F(StoreTest, BoxThatCostsTooManyCrystalsLeadsToThePacks) {
  StoreSave().Crystals(29).Write(Folder());
  Start();
  OpenStore();
  EXPECT_FALSE(IsVisible("CoinBoxes"));
  Tap("MediumBox/Buy");
  EXPECT_EQ(Cards(), 0);
  EXPECT_EQ(Balance(Crystals), 29);
  EXPECT_TRUE(FindElement("Pack5/Buy").CanBeTapped);
}

TEST_F(StoreTest, RisingPriceIsChargedAsShownAndKeptOverARestart) {
  StoreSave(2).With("CurrencyProfile", R"({"CurrentCoinsCurrencyValue": 380})").Write(Folder());
  Start();
  OpenStore();
  for (int box = 0; box < 2; ++box) {
    Tap("CoinMediumBox/Buy");
    CloseLootBox();
  }
  EXPECT_EQ(Balance(Coins), 140);
  Start(Day(2, 12));
  OpenStore();
  Idle(0.5);
  EXPECT_EQ(Text("CoinMediumBox/Buy/Text"), "150");
  EXPECT_FALSE(FindElement("CoinMediumBox/Buy").Object->Get<Button>()->IsInteractable());
}

TEST_F(StoreTest, DrawResetsItsItemsWeightAndRaisesTheOthersEvenIfTheyAreNotBuilt) {
  StoreSave().With("OldPlayerProgressProfile", R"({"PickupWeights": {"test": [20, 5]}})").Write(Folder());
  Start();
  PickupConfigData pickup;
  ReadJson(R"({"_id": "test", "_increaseWeightAmount": 2, "_items": [
                 {"_managerCardType": "Cloth", "_initialWeight": 10}, {"_managerCardType": "Ikea", "_initialWeight": 3},
                 {"_managerCardType": "Games", "_initialWeight": 1000}]})",
           pickup, JsonMode::Replace);
  EXPECT_EQ(Get<LootBoxOpener>().GetRandomizedCard(pickup), BaseCardType::Cloth);
  const std::vector<int>& weights = Get<OldPlayerProgressProfile>().PickupWeights["test"];
  EXPECT_THAT(weights, ElementsAre(10, 7, 1002));
  EXPECT_EQ(Cards(), 0);

  ReadJson(R"({"_id": "test", "_items": [{"_managerCardType": "Ikea"}]})", pickup, JsonMode::Replace);
  Log::Listen({});
  EXPECT_EQ(Get<LootBoxOpener>().GetRandomizedCard(pickup), BaseCardType::None);
  EXPECT_THAT(weights, ElementsAre(10));
}

TEST_F(StoreTest, ManagersPopupListsBuiltShopsFirstAndATileLeadsToItsBoxes) {
  StoreSave()
      .Crystals(100)
      .With("CurrencyProfile", R"({"ManagerCardsInInventory": {"Cloth": 1, "FoodMarket": 9}})")
      .Write(Folder());
  Start();
  Tap("Bar/Managers");
  Idle(0.5);
  std::vector<std::string> counts;
  for (const auto& tile : FindElement("ShopCards").Object->Children())
    counts.push_back(tile->Find("Cards")->IsActive() ? tile->Find("Cards/Count")->Get<Label>()->Text() : "");
  EXPECT_THAT(counts, ElementsAre("9/2", "1/2", "", "", "", "", "", "", ""));

  FindElement("ShopCards").Object->Children()[2]->Get<ShopManagerCardView>()->PointerClicked({});
  Idle(1);
  EXPECT_FALSE(IsVisible("StorePopup"));
  Tap("ShopCards/Cards/Count");
  Idle(1);
  EXPECT_TRUE(FindElement("LargeBox/Buy").CanBeTapped);
  EXPECT_TRUE(IsVisible("Boxes/Focus"));
}

// The game may report errors, but must not crash.
TEST_F(StoreTest, EveryFreeOrDailyItemCanBePressedWithADamagedSave) {
  const std::vector<std::string> buttons{"AdDeal/Buy",      "FirstDeal/Buy", "SecondDeal/Buy", "Collect",
                                         "SkipForCrystals", "Gift/Buy",      "AdBox/Buy",      "CoinMediumBox/Buy"};
  const std::string file = Folder() + "/mall/profiles/InappShopProfile.json";
  StoreSave(2).Crystals(5000).With("CurrencyProfile", R"({"CurrentCoinsCurrencyValue": 5000})").Write(Folder());
  Start();
  Get<ProfileService>().Save();
  Kill();
  const std::string intact = AtomicFile::Read(file).value();
  Log::Listen({});
  const char* rounds = std::getenv("QUILLMOOR_DAMAGE_ROUNDS");
  for (int round = 0; round < (rounds ? std::atoi(rounds) : 5); ++round) {
    std::mt19937 random(round);
    Problems problems;
    JsonValue save = JsonValue::Parse(intact, file, problems);
    for (int i = 0; i < 6; ++i) DamageOneValue(save, random);
    AtomicFile::Write(file, save.ToText());
    Start();
    Get<InappShopManager>().OpenShop(InappShopCategory::None);
    Idle(0.5);
    EXPECT_TRUE(IsVisible("StorePopup")) << "round " << round;
    for (const std::string& name : buttons)
      if (const FoundElement element = FindElement(name)) element.Object->Get<Button>()->Click();
    Idle(0.5);
    Kill();
  }
}

// ---- leaving

struct OpenPopup {
  const char* Name;
  std::vector<std::string> Taps;
};

class LeaveStoreTest : public StoreTest, public testing::WithParamInterface<OpenPopup> {};

TEST_P(LeaveStoreTest, MapAndStoreWorkAfterLeavingWithThePopupOpen) {
  (GetParam().Taps.empty() ? MallSave().Shops(2) : StoreSave())
      .Crystals(100)
      .With("CurrencyProfile", R"({"ManagerCardsInInventory": {"Cloth": 9}})")
      .Write(Folder());
  Start();
  for (const std::string& name : GetParam().Taps) Tap(name);
  ASSERT_TRUE(Game().IdleUntil([] { return IsVisible(GetParam().Name); }, 8));
  const int crystals = Balance(Crystals), cards = Cards();
  Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Idle(3);
  EXPECT_EQ(OpenPopups(), 0);

  Get<MapToken>().Finish(MapResult::GoToMall);
  Game().WaitForMall();
  EXPECT_EQ(Balance(Crystals), crystals);
  EXPECT_EQ(Cards(), cards);
  OpenStore();
  Tap("Gift/Buy");
  EXPECT_EQ(Balance(Crystals), crystals + 10);
}

INSTANTIATE_TEST_SUITE_P(Popups, LeaveStoreTest,
                         testing::Values(OpenPopup{"StorePopup", {"Bar/Store"}},
                                         OpenPopup{"LootBoxPopup", {"Bar/Store", "LargeBox/Buy", "OpenBox"}},
                                         OpenPopup{"RewardPopup", {"Bar/Store", "Pack1/Buy", "ConfirmPurchase"}},
                                         OpenPopup{"ManagersPopup", {"Bar/Managers"}},
                                         OpenPopup{"BundleOfferPopup", {}}),
                         [](const auto& test) { return test.param.Name; });

}  // namespace
}  // namespace Tidewell
