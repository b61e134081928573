#include "framework/core/config/ConfigHelper.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/store/common/PurchaseJournal.h"
#include "tests/play/mall/PlayedStore.h"

// The endless offer, the special offers and the piggy bank. The conditions of all of them are met in the second mall.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* Endless = "InappEndlessOffersProfileData";
constexpr const char* Special = "SpecialOfferProfileData";
constexpr const char* Piggy = "PiggyBankProfileData";

// Records of offers that started at 11:00 on day 1.
std::string EndlessAt(int claimed) {
  return R"({"IsInCoolDownState": false, "LastStateModificationChangeDate": "2026-06-15T11:00:00Z",
             "ClaimedRewardsCount": )" +
         std::to_string(claimed) + "}";
}
std::string SpecialAt(int index) {
  return R"({"IsCoolDownInProcess": false, "TimerActivationDate": "2026-06-15T11:00:00Z",
             "LastActiveSpecialOfferIndex": )" +
         std::to_string(index) + "}";
}
std::string PiggyAt(int fill) {
  return R"({"IsCompleted": false, "ActivatedDate": "2026-06-15T11:00:00Z", "CurrentFill": )" + std::to_string(fill) +
         "}";
}

class OffersTest : public PlayedStoreTest {
 protected:
  // "null" gives an offer that has never run.
  void Save(const std::map<std::string, std::string>& records, int mallNumber = 2) {
    MallSave save = StoreSave(mallNumber);
    for (const auto& [key, json] : records) save.With("InappShopProfile", "{\"" + key + "\": " + json + "}");
    save.Write(Folder());
  }
  bool Appears(const std::string& name, double seconds = 3) {
    return Game().IdleUntil([&] { return IsVisible(name); }, seconds);
  }
  void Close(const std::string& popup) {
    Tap(popup + "/Close");
    Idle(0.3);
  }
  void ClaimFreeSlot() {
    Tap(FirstSlotButton());
    ASSERT_TRUE(Game().IdleUntil([] { return EventSystem::Current()->IsEnabled(); }, 3));
  }
  // Keeps the offer events of the running game in `events`.
  Subscription RecordEvents() {
    return Get<AnalyticsService>().Events().Subscribe([this](const AnalyticsEvent* event) {
      if (event->Name().starts_with("Offer")) events.push_back(event->ToString());
    });
  }
  // Names the one unlocked button, because the slots' buttons share a name.
  std::string FirstSlotButton() {
    EXPECT_TRUE(Appears("Slots"));
    for (Button* button : FindElement("Slots").Object->GetAllInChildren<Button>())
      button->Owner().SetName(button->IsInteractable() ? "FirstSlot" : "Claim");
    return "FirstSlot";
  }
  InappEndlessOffersProfileData& Chain() { return Profile().InappEndlessOffersProfileData; }
  InappSpecialOfferProfileData& Rotation() { return Profile().SpecialOfferProfileData; }
  InappPiggyBankProfileData& Bank() { return Profile().PiggyBankProfileData; }

  std::vector<std::string> events;
};

// ---- cycles

TEST_F(OffersTest, EndlessOfferGoesThroughItsCyclesOverFourDays) {
  Save({{Endless, "null"}});
  Start(Day(1, 12));
  ASSERT_TRUE(Appears("EndlessOffersPopup"));
  ClaimFreeSlot();

  Start(Day(1, 23, 59, 55));  // midnight changes nothing
  EXPECT_FALSE(Appears("EndlessOffersPopup", 8));
  EXPECT_EQ(Chain().ClaimedRewardsCount, 1);
  EXPECT_EQ(Text("EndlessOffersButton/Time"), "11h 59m");

  Start(Day(2, 11, 59, 52));  // the lifetime ends in play
  Tap("EndlessOffersButton");
  ASSERT_TRUE(Appears("EndlessOffersPopup"));
  Idle(10);
  EXPECT_FALSE(IsVisible("EndlessOffersPopup"));
  EXPECT_FALSE(IsVisible("EndlessOffersButton"));

  Start(Day(2, 23, 59, 55));  // the cooldown ends in play
  EXPECT_FALSE(IsVisible("EndlessOffersButton"));
  EXPECT_TRUE(Appears("EndlessOffersPopup", 10));
  EXPECT_EQ(Chain().ClaimedRewardsCount, 0);

  Start(Day(4, 11, 59, 57));  // the cycle ran out while away: this run counts the cooldown from its end
  EXPECT_TRUE(Chain().IsInCoolDownState);
  EXPECT_TRUE(Appears("EndlessOffersPopup", 10));

  Start(Day(7, 12));  // both ran out while away
  EXPECT_TRUE(IsVisible("EndlessOffersButton"));
  EXPECT_FALSE(Appears("EndlessOffersPopup"));
}

TEST_F(OffersTest, ClaimingTheWholeChainGrantsEachSlotOnceAndStartsTheCooldown) {
  Save({{Endless, EndlessAt(0)}});
  Start();
  const int price = Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(Money);
  const Subscription recording = RecordEvents();
  Tap("EndlessOffersButton");
  DoubleTap(FirstSlotButton());
  Idle(2);
  EXPECT_EQ(Chain().ClaimedRewardsCount, 1);
  EXPECT_THAT(events, ElementsAre(AllOf(HasSubstr("Offer Slot Start"), HasSubstr("endless_offer_free_slot_2")),
                                  AllOf(HasSubstr("Offer Slot Complete"), HasSubstr("endless_offer_free_slot_1"))));
  for (int slot = 2; slot <= 8; ++slot) {
    const bool isPaid = slot == 3 || slot == 6;
    const std::string button = FirstSlotButton();
    EXPECT_EQ(Text(button + "/Text") != "Free", isPaid) << slot;
    Tap(button);
    if (isPaid) ConfirmPurchase();
    Idle(isPaid ? 7.5 : 2);
  }
  EXPECT_EQ(Balance(Crystals), 5 + 100 + 30 + 320 + 60 + 100);
  EXPECT_NEAR(Balance(Money), 1.75 * price, 1);
  EXPECT_EQ(Cards(), 1 + 5 + 4 + 10 + 6);
  EXPECT_EQ(Charges(), 2u);
  EXPECT_THAT(events.back(), AllOf(HasSubstr("free_slot_8"), testing::ContainsRegex("duration[\": ]*36[0-9][0-9]")));
  EXPECT_FALSE(IsVisible("EndlessOffersPopup"));
  EXPECT_FALSE(IsVisible("EndlessOffersButton"));
  EXPECT_TRUE(Chain().IsInCoolDownState);
}

TEST_F(OffersTest, PaymentForTheLastSlotShowsItsRewardAndStartsTheCooldown) {
  Save({{Endless, EndlessAt(7)}});
  Start();
  Get<PurchaseJournal>().ApplyPurchase({.ProductName = "endless_offer_small", .Payout = {{"Crystals", 7}}});
  ASSERT_TRUE(Appears("EndlessOffersPopup", 8));
  EXPECT_EQ(FindElement("Slots").Object->GetAllInChildren<Button>().size(), 1u);
  Idle(5);
  EXPECT_EQ(OpenPopups(), 0);
  EXPECT_EQ(Text("FlyingCrystals/Counter"), "7");
  EXPECT_TRUE(Chain().IsInCoolDownState);
  EXPECT_EQ(Chain().ClaimedRewardsCount, 0);
  EXPECT_FALSE(IsVisible("EndlessOffersButton"));
}

TEST_F(OffersTest, ChainThatAPurchaseOpensShowsTheMoneyThatItGives) {
  WithKnownOffers(MallSave().Shops(5).Shop(ShopTypes::CandyShop, /*isComplete=*/false).Money(10'000))
      .With("InappShopProfile", R"({"InappEndlessOffersProfileData": null})")
      .With("CurrentShopProgressProfile", R"({"CurrentShopIntermediateProgress": ["1"],
            "CurrentShopContainersProgress": ["1"], "CurrentShopCashboxProgress": ["1"]})")
      .Write(Folder());
  Start();
  IOpenPurchaseArea* cashier = nullptr;
  ASSERT_TRUE(Get<PurchaseAreasRegister>().TryGetLastOpenPurchaseArea(cashier));
  Game().Player()->Owner().SetPosition(cashier->AreaIndicator().Position());
  SceneObject& slot = *FindElement(FirstSlotButton()).Object->Parent();
  const std::string shown = slot.Find("Rewards")->GetInChildren<Label>()->Text();
  const int before = Balance(Money);
  ClaimFreeSlot();
  EXPECT_EQ(shown, std::to_string(Balance(Money) - before));
}

TEST_F(OffersTest, SlotPaidJustBeforeTheCycleEndsIsGrantedAndOpensNoFreeSlots) {
  Save({{Endless, EndlessAt(2)}});
  Start(Day(2, 10, 59, 52));
  Tap("EndlessOffersButton");
  Tap(FirstSlotButton());
  ConfirmPurchase();
  ASSERT_TRUE(Game().IdleUntil([this] { return Chain().IsInCoolDownState; }, 10));
  ASSERT_EQ(Balance(Crystals), 0);
  Idle(10);
  EXPECT_EQ(Balance(Crystals), 100);
  EXPECT_EQ(OpenPopups(), 0);
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
}

TEST_F(OffersTest, SavedCountBeyondTheChainOffersNoSlotAndTheNextCycleIsWhole) {
  Save({{Endless, EndlessAt(99)}});
  Start();
  Tap("EndlessOffersButton");
  Idle(1);
  EXPECT_THAT(FindElement("Slots").Object->GetAllInChildren<Button>(), testing::IsEmpty());
  Close("EndlessOffersPopup");

  Start(Day(3, 12));
  Tap("EndlessOffersButton");
  ClaimFreeSlot();
  EXPECT_EQ(Chain().ClaimedRewardsCount, 1);
}

TEST_F(OffersTest, SpecialOffersRotateOverFourDays) {
  Save({{Special, "null"}});
  Start(Day(1, 12));
  ASSERT_TRUE(Appears("SpecialOfferPopup"));
  EXPECT_EQ(Text("SpecialOfferPopup/Title"), "Manager deal");

  Start(Day(1, 23, 59, 52));  // the lifetime ends in play, at midnight
  EXPECT_FALSE(Appears("SpecialOfferPopup", 2));
  Tap("SpecialOfferButton");
  ASSERT_TRUE(Appears("SpecialOfferPopup"));
  Idle(8);
  EXPECT_FALSE(IsVisible("SpecialOfferPopup"));
  EXPECT_FALSE(IsVisible("SpecialOfferButton"));

  Start(Day(2, 7, 59, 57));  // the cooldown ends in play
  ASSERT_TRUE(Appears("SpecialOfferPopup", 10));
  EXPECT_EQ(Text("SpecialOfferPopup/Title"), "Big delivery");
  EXPECT_TRUE(IsVisible("SpecialOfferButton"));

  Start(Day(3, 12));  // the lifetime ran out long ago: a whole cooldown starts now
  EXPECT_FALSE(IsVisible("SpecialOfferButton"));
  Start(Day(3, 19, 58));
  EXPECT_TRUE(Rotation().IsCoolDownInProcess);

  Start(Day(4, 3));  // the cooldown ran out while away
  ASSERT_TRUE(Appears("SpecialOfferPopup"));
  const Subscription recording = RecordEvents();
  Tap("SpecialOfferPopup/Buy");
  ConfirmPurchase();
  CloseRewardPopup();
  EXPECT_EQ(Balance(Crystals), 1400);
  EXPECT_FALSE(IsVisible("SpecialOfferButton"));
  EXPECT_THAT(events, ElementsAre(AllOf(HasSubstr("Offer Slot Complete"), HasSubstr("special_offer_treasure"),
                                        testing::ContainsRegex("duration[\": ]*[1-9]"))));

  Start(Day(4, 12));
  EXPECT_EQ(Rotation().LastActiveSpecialOfferIndex, 0);
}

TEST_F(OffersTest, SavedIndexBeyondTheListTakesTheLowestEligibleOffer) {
  Save({{Special, SpecialAt(7)}});
  Start();
  EXPECT_EQ(Rotation().LastActiveSpecialOfferIndex, 0);
  EXPECT_TRUE(IsVisible("SpecialOfferButton"));
}

TEST_F(OffersTest, RotationWithoutAnEligibleOfferStaysInItsCooldown) {
  Save({{Special, R"({"TimerActivationDate": "2026-06-01T00:00:00Z"})"}}, /*mallNumber=*/1);
  Start();
  EXPECT_FALSE(Appears("SpecialOfferPopup"));
  EXPECT_TRUE(Rotation().IsCoolDownInProcess);
}

TEST_F(OffersTest, PiggyBankFillsOverDaysIsBoughtAndNeverReturns) {
  Save({{Piggy, "null"}});
  Start(Day(1, 12));
  ASSERT_TRUE(Appears("PiggyBankPopup"));
  EXPECT_FALSE(FindElement("PiggyBankPopup/Buy").Object->Get<Button>()->IsInteractable());
  Close("PiggyBankPopup");
  const auto buyAreas = [this](int count) {
    while (count-- > 0) Get<GlobalPurchaseAreaBoughtObservable>().InvokePurchaseAreBoughtEvent();
  };
  buyAreas(3);

  Start(Day(2, 23, 59, 58));
  EXPECT_FALSE(Appears("PiggyBankPopup"));
  const_cast<Subject<ActivityTypes>&>(Get<UniqueActivitiesManager>().ObsActivitySuccessfullyCompleted())
      .Send(ActivityTypes::VipClient);
  EXPECT_EQ(Text("PiggyBankButton/Name"), "35");
  buyAreas(60);
  EXPECT_EQ(Bank().CurrentFill, 300);
  Tap("PiggyBankPopup/Buy");
  ConfirmPurchase();
  Tap("OpenBank");
  EXPECT_EQ(Text("FlyingCrystals/Counter"), "0");
  Tap("PiggyBankOpenPopup/Continue");
  Idle(3);
  EXPECT_EQ(Text("FlyingCrystals/Counter"), "300");
  EXPECT_EQ(OpenPopups(), 0);
  EXPECT_FALSE(IsVisible("PiggyBankButton"));

  Start(Day(4, 12));
  buyAreas(1);
  EXPECT_FALSE(Appears("PiggyBankButton"));
  EXPECT_EQ(Bank().CurrentFill, 0);
}

TEST_F(OffersTest, ExpiredPiggyBankClosesForGoodButALatePurchaseIsGranted) {
  Save({{Piggy, PiggyAt(40)}});
  Start(Day(4, 10, 59, 54));
  Tap("PiggyBankButton");
  ASSERT_TRUE(Appears("PiggyBankPopup"));
  Idle(6);
  EXPECT_FALSE(IsVisible("PiggyBankPopup"));

  Start(Day(5, 12));
  Get<GlobalPurchaseAreaBoughtObservable>().InvokePurchaseAreBoughtEvent();
  EXPECT_FALSE(Appears("PiggyBankButton"));
  EXPECT_EQ(Bank().CurrentFill, 40);
  for (int purchase = 0; purchase < 2; ++purchase)
    Get<PurchaseJournal>().ApplyPurchase({.ProductName = "money_box", .Payout = {{"Crystals", 7}}});
  for (int purchase = 0; purchase < 2; ++purchase) {
    Tap("OpenBank");
    Tap("PiggyBankOpenPopup/Continue");
    Idle(0.5);
  }
  EXPECT_EQ(Balance(Crystals), 14);
}

// ---- a faulty catalogue

TEST_F(OffersTest, SlotWhoseProductIsAlreadyOwnedReleasesTheInputAndClaimsNothing) {
  Save({{Endless, EndlessAt(2)}});
  Start();
  FindProduct("endless_offer_small")->ProductType = ProductType::NonConsumable;
  ConfigHelper::SaveSectionToPersistentData(Get<InAppConfig>());
  Start();
  Tap("EndlessOffersButton");
  Tap(FirstSlotButton());
  ConfirmPurchase();
  Idle(8);
  Close("EndlessOffersPopup");
  Chain().ClaimedRewardsCount = 2;  // as in the next cycle

  Tap("EndlessOffersButton");
  Tap(FirstSlotButton());  // the platform's store answers "bought" and delivers nothing
  Idle(2);

  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
  EXPECT_FALSE(IsVisible("ConfirmPurchase"));
  EXPECT_EQ(Chain().ClaimedRewardsCount, 2);
  EXPECT_EQ(Charges(), 1u);
}

TEST_F(OffersTest, PiggyBankWithoutCrystalsOrWithoutAProductNeitherOpensNorResumes) {
  Save({});
  Start();
  CollectErrors();
  const auto expectClosed = [this](const InappPiggyBankProfileData& record, const char* error) {
    Errors.clear();
    ReenterMall([&] { Bank() = record; });
    EXPECT_FALSE(Appears("PiggyBankPopup", 2)) << error;
    EXPECT_FALSE(IsVisible("PiggyBankButton")) << error;
    EXPECT_EQ(Bank().ActivatedDate, record.ActivatedDate) << error;
    EXPECT_THAT(Errors, Contains(HasSubstr(error)));
  };

  FindProduct("money_box")->Payouts.clear();
  expectClosed({}, "No crystals are configured for money_box");
  Catalogue().erase(FindProduct("money_box"));
  expectClosed({.ActivatedDate = Day(1, 11)}, "Cannot get product with name money_box");
}

TEST_F(OffersTest, PiggyBankSellsItsOwnProductAfterTheCatalogueWasEdited) {
  Save({{Piggy, PiggyAt(300)}});
  Start();
  Catalogue().erase(FindProduct("crystals_few"));  // as in the debug menu; the later products move up

  Tap("PiggyBankButton");
  Tap("PiggyBankPopup/Buy");
  ConfirmPurchase();
  EXPECT_EQ(Profile().NotHandledPurchases.at(0).ProductName, "money_box");
}

TEST_F(OffersTest, SpecialOfferWithoutAProductRunsAndEndsButIsNotReported) {
  Save({});
  Start();
  CollectErrors();
  const Subscription recording = RecordEvents();
  Catalogue().erase(FindProduct("special_offer_sweet"));

  ReenterMall([this] { Rotation() = {}; });
  EXPECT_EQ(Rotation().LastActiveSpecialOfferIndex, 0);
  EXPECT_TRUE(Appears("SpecialOfferButton"));
  Get<PurchaseJournal>().ApplyPurchase({.ProductName = "special_offer_sweet", .Payout = {{"Crystals", 7}}});
  CloseRewardPopup();

  EXPECT_EQ(Balance(Crystals), 7);
  EXPECT_FALSE(IsVisible("SpecialOfferButton"));
  EXPECT_THAT(events, testing::IsEmpty());
  EXPECT_THAT(Errors, Contains(HasSubstr("Cannot get product with name special_offer_sweet")).Times(2));
}

TEST_F(OffersTest, MonthlyCardWithoutAProductIsOfferedAndGrantedButNotReported) {
  Save({});
  Start();
  CollectErrors();
  const Subscription recording = RecordEvents();
  Catalogue().erase(FindProduct("monthly_card"));
  InappMonthlyCardProfileData& card = Profile().InappMonthlyCardProfileData;

  ReenterMall([&] { card = {}; });
  EXPECT_TRUE(card.LastCardStartTime);
  Get<PurchaseJournal>().ApplyPurchase({.ProductName = "monthly_card", .Payout = {{"Crystals", 7}}});
  Idle(6);

  EXPECT_EQ(Balance(Crystals), 7);
  EXPECT_TRUE(card.LastCardBoughtDate);
  EXPECT_THAT(events, testing::IsEmpty());
  EXPECT_THAT(Errors, Contains(HasSubstr("Cannot find product with name: monthly_card")).Times(2));
}

TEST_F(OffersTest, UnfilledPayoutOfAnyOfferTakesNoCrystalsAway) {
  StoreSave(2).Crystals(50).Write(Folder());
  Start();
  CollectErrors();
  for (const char* product : {"monthly_card", "money_box", "endless_offer_small", "special_offer_sweet"}) {
    Get<PurchaseJournal>().ApplyPurchase({.ProductName = product, .Payout = {{"Crystals", -1}}});
    Idle(6);
    EXPECT_EQ(Balance(Crystals), 50) << product;
    EXPECT_THAT(Errors, Contains(HasSubstr(std::string(product) + " pays out -1")));
  }
  EXPECT_THAT(Profile().NotHandledPurchases, testing::IsEmpty());
}

// ---- taking turns

TEST_F(OffersTest, NewOffersOpenOneAtATimeAndNeverOverATutorial) {
  Save({{Endless, "null"}, {Special, "null"}, {Piggy, "null"}});
  Start();
  for (int offer = 0; offer < 3; ++offer) {
    Idle(2);
    ASSERT_EQ(OpenPopups(), 1) << offer;
    Get<TutorialPlayStateProxy>().IsTutorialPlaying = true;
    Tap("Close");
    Idle(2);
    ASSERT_EQ(OpenPopups(), 0) << offer;
    Get<TutorialPlayStateProxy>().IsTutorialPlaying = false;
  }
  Idle(2);
  EXPECT_EQ(OpenPopups(), 0);
}

TEST_F(OffersTest, ReturnFromTheMapAfterTenMinutesShowsTheRunningOffersInTurn) {
  Save({{Endless, EndlessAt(0)}, {Special, SpecialAt(0)}});
  Start();
  Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Idle(3);
  PlayFor(10);
  Get<MapToken>().Finish(MapResult::GoToMall);
  Game().WaitForMall();
  for (const char* popup : {"SpecialOfferPopup", "EndlessOffersPopup", "MonthlyCardPopup"}) {
    ASSERT_TRUE(Appears(popup, 10)) << popup;
    Idle(2);
    EXPECT_EQ(OpenPopups(), 1) << popup;
    Close(popup);
  }
}

// ---- each kind of product

TEST_F(OffersTest, ProcessKilledAtEachStepOfBuyingTheMonthlyCardGrantsAndChargesOnce) {
  Save({});
  ASSERT_NO_FATAL_FAILURE(PlayUntilKilledAt("ProcessPurchase called", [this] {
    Start();
    Tap("MonthlyCardButton");
    Tap("BuyCard");
    ConfirmPurchase();
  }));
  for (const char* step : {"Transaction is complete", "Buy monthly card", "Granted "}) {
    ASSERT_NO_FATAL_FAILURE(PlayUntilKilledAt(step, [this] {
      Start(Day(1, 12, 1));
      Idle(8);
    }));
  }
  Start(Day(1, 12, 2));
  Idle(8);
  EXPECT_EQ(Balance(Crystals), 300);
  EXPECT_EQ(Charges(), 1u);
  EXPECT_TRUE(Profile().InappMonthlyCardProfileData.LastCardBoughtDate);
}

struct Offer {
  const char* Name;
  const char* Key;
  std::string Record;
  int Crystals, Cards;
  std::string HudButton() const { return std::string(Name) + "Button"; }
  std::string Popup() const { return std::string(Name) + "Popup"; }
};

class OfferProductTest : public OffersTest, public testing::WithParamInterface<Offer> {
 protected:
  OfferProductTest() { Save({{GetParam().Key, GetParam().Record}}); }
  // Returns the name of the buy button.
  std::string OpenOffer() {
    Tap(GetParam().HudButton());
    return GetParam().Key == Endless ? FirstSlotButton() : GetParam().Popup() + "/Buy";
  }
  void BuyUntilKilledAt(const std::string& text) {
    PlayUntilKilledAt(text, [this] {
      Start();
      Tap(OpenOffer());
      ConfirmPurchase();
      Idle(1);
    });
  }
  void ExpectGrantedAndChargedOnce() {
    EXPECT_EQ(Balance(Crystals), GetParam().Crystals);
    EXPECT_EQ(Cards(), GetParam().Cards);
    EXPECT_EQ(Charges(), 1u);
  }
  // Taps through whatever shows the reward.
  void ExpectCounterToCatchUp() {
    for (int step = 0; step < 4; ++step) {
      Idle(1.5);
      for (const char* button : {"OpenBank", "Continue", "Close"})
        if (FindElement(button).CanBeTapped) Tap(button);
    }
    EXPECT_EQ(OpenPopups(), 0);
    EXPECT_EQ(Text("FlyingCrystals/Counter"), std::to_string(GetParam().Crystals));
  }
};

TEST_P(OfferProductTest, DoubleTapAfterACancelledPurchaseChargesOnce) {
  Start();
  const std::string buy = OpenOffer();
  Tap(buy);
  Tap("CancelPurchase");
  Idle(1);
  EXPECT_EQ(Charges(), 0u);
  DoubleTap(buy);
  ConfirmPurchase();
  Idle(3);
  EXPECT_FALSE(FindElement(buy).CanBeTapped);
  Idle(2);
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, ConfirmingAfterTheGameHasStoppedWaitingChargesAndGrantsOnce) {
  Start();
  const std::string buy = OpenOffer();
  Tap(buy);
  Idle(30);
  ConfirmPurchase();
  if (Game().IdleUntil([&] { return FindElement(buy).CanBeTapped; }, 2)) Tap(buy);
  EXPECT_FALSE(Appears("ConfirmPurchase", 5));
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, GrantThatIsHeldUpReleasesTheInputAndStillComesOnce) {
  Start();
  Tap(OpenOffer());
  ConfirmPurchase();
  Idle(1);
  Time::SetScale(0);  // the grant waits for game time
  Idle(15);
  EXPECT_FALSE(EventSystem::Current()->IsEnabled());
  Idle(6);
  ASSERT_TRUE(EventSystem::Current()->IsEnabled());
  ASSERT_EQ(Balance(Crystals), 0);

  Time::SetScale(1);
  Idle(5);
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, KillBeforeTheGrantThenAnotherTapAndAnotherKillChargeAndGrantOnce) {
  Start();
  Tap(OpenOffer());
  ConfirmPurchase();
  Idle(2);
  Kill();
  Start(Day(1, 12, 1));
  const std::string buy = OpenOffer();
  ASSERT_EQ(Balance(Crystals), 0);
  DoubleTap(buy);
  ASSERT_TRUE(Game().IdleUntil([this] { return Balance(Crystals) > 0; }, 6));
  Idle(0.5);
  Kill();
  Start(Day(1, 12, 2));
  Idle(6);
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, ProcessKilledBeforeThePaymentIsSavedChargesOnceIfThePlayerTriesAgain) {
  ASSERT_NO_FATAL_FAILURE(BuyUntilKilledAt("ProcessPurchase called"));
  Start(Day(1, 12, 1));
  Tap(OpenOffer());
  EXPECT_FALSE(Appears("ConfirmPurchase", 5));
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, ProcessKilledAtEachLaterStepOfOnePurchaseGrantsAndChargesOnce) {
  ASSERT_NO_FATAL_FAILURE(BuyUntilKilledAt("af_purchase"));
  // Each start gets one step further. The third ends inside the grant, at its first payout.
  for (const char* step : {"Skip the repeated", "Transaction is complete", " in shop", "Granted "}) {
    ASSERT_NO_FATAL_FAILURE(PlayUntilKilledAt(step, [this] {
      Start(Day(1, 12, 1));
      Idle(8);
    }));
  }
  Start(Day(1, 12, 2));
  Idle(8);
  ExpectGrantedAndChargedOnce();
  EXPECT_TRUE(Profile().NotHandledPurchases.empty());
  if (GetParam().Key == Endless)
    EXPECT_EQ(Chain().ClaimedRewardsCount, 3);
  else
    EXPECT_FALSE(IsVisible(GetParam().HudButton()));
}

TEST_P(OfferProductTest, PurchaseFromBeforeAKillShowsItsRewardByItself) {
  Start();
  Tap(OpenOffer());
  ConfirmPurchase();
  Kill();
  Start(Day(1, 12, 1));
  ASSERT_TRUE(Game().IdleUntil([this] { return OpenPopups() > 0; }, 7));
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, LeavingForTheMapAtAnyStageLosesNothing) {
  const auto visitMap = [this](double seconds) {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Idle(seconds);
    EXPECT_FALSE(IsVisible(GetParam().Popup()));
    Get<MapToken>().Finish(MapResult::GoToMall);
    Game().WaitForMall();
  };
  Start();
  OpenOffer();
  visitMap(3);
  Tap(OpenOffer());
  ConfirmPurchase();
  ASSERT_TRUE(Game().IdleUntil([this] { return Balance(Crystals) > 0; }, 6));
  Idle(0.5);
  visitMap(3);  // while the reward is shown
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
  ExpectCounterToCatchUp();
  ExpectGrantedAndChargedOnce();
}

TEST_P(OfferProductTest, PurchaseIsGrantedOnTheMapIfThePlayerHasLeft) {
  Start();
  Tap(OpenOffer());
  ConfirmPurchase();
  Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Idle(7);
  ExpectGrantedAndChargedOnce();
  EXPECT_TRUE(EventSystem::Current()->IsEnabled());
}

INSTANTIATE_TEST_SUITE_P(Kinds, OfferProductTest,
                         testing::Values(Offer{"EndlessOffers", Endless, EndlessAt(2), 100, 5},
                                         Offer{"SpecialOffer", Special, SpecialAt(0), 250, 12},
                                         Offer{"PiggyBank", Piggy, PiggyAt(999), 300, 0}),
                         [](const auto& test) { return test.param.Name; });

}  // namespace
}  // namespace Tidewell
