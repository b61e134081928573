#include "framework/core/network/InternetTime.h"
#include "framework/services/ads/AdsService.h"
#include "framework/ui/Panel.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/store/deals/DailyRewardModels.h"
#include "game/store/deals/DailyRewardSeries.h"
#include "game/store/shop/InappShopManager.h"
#include "tests/play/mall/PlayedStore.h"

// What the store gives away, over several days with restarts.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using State = DailyRewardSeriesElement::State;
using testing::ElementsAre;

class StoreCyclesTest : public PlayedStoreTest {
 protected:
  void StartInStore(DateTime time) {
    Start(time);
    OpenStore();
    Idle(0.5);
  }
  int Badge() { return Get<InappShopManager>().RxActiveNotificationsCount(); }
  DailyRewardSeriesInAppController& Series() { return Get<DailyRewardSeriesInAppController>(); }
  std::vector<State> Steps() {
    std::vector<State> states;
    for (const auto& step : Series().AllElements()) states.push_back(step->RxState());
    return states;
  }
};

TEST_F(StoreCyclesTest, LockedStoreDoesNotOpenAndDrawsNoDeals) {
  MallSave().Shops(1).Write(Folder());
  Start();
  EXPECT_TRUE(Get<InappShopManager>().OpenShopAndWaitForClose(InappShopCategory::Crystals).IsDone());
  Idle(1);
  EXPECT_FALSE(IsVisible("StorePopup"));
  EXPECT_FALSE(Profile().DailyAdSlotDeal);
  EXPECT_EQ(Badge(), 3);  // the series, the crystals and the first box
}

TEST_F(StoreCyclesTest, BadgeCountsWhatIsFreeAndTheBundleUntilTheStoreHasClosed) {
  StoreSave().Write(Folder());
  StartInStore(Day(1, 12));
  EXPECT_EQ(Badge(), 5);
  Tap("Gift/Buy");
  Tap("Step1/Collect");
  EXPECT_EQ(Badge(), 3);
  CloseStore();
  Idle(0.5);
  EXPECT_EQ(Badge(), 2);
  Start(Day(1, 12, 1));
  EXPECT_EQ(Badge(), 2);
}

TEST_F(StoreCyclesTest, FreeCrystalsReturnAfterFourHoursInPlayOrAway) {
  StoreSave().Write(Folder());
  StartInStore(Day(1, 12));
  DoubleTap("Gift/Buy");
  EXPECT_EQ(Balance(Crystals), 10);

  StartInStore(Day(1, 15, 59, 50));
  EXPECT_FALSE(IsVisible("Gift/Buy"));
  Idle(15);
  Tap("Gift/Buy");
  EXPECT_EQ(Balance(Crystals), 20);

  StartInStore(Day(4, 9));
  Tap("Gift/Buy");
  EXPECT_EQ(Balance(Crystals), 30);
  EXPECT_THAT(Text("Gift/Wait"), testing::StartsWith("3h 59m"));
}

TEST_F(StoreCyclesTest, LootBoxWindowStartsWithItsFirstBoxAndEndsWithAFullList) {
  StoreSave().Write(Folder());
  StartInStore(Day(1, 12));
  DoubleTap("AdBox/Buy");
  CloseLootBox();
  EXPECT_EQ(Cards(), 2);

  StartInStore(Day(1, 15));
  EXPECT_EQ(Text("AdBox/Left"), "2 left");
  for (int box = 0; box < 2; ++box) {
    WatchAd("AdBox/Buy");
    CloseLootBox();
  }
  EXPECT_EQ(Cards(), 6);
  EXPECT_FALSE(IsVisible("AdBox/Buy"));

  StartInStore(Day(1, 17, 59, 50));
  EXPECT_FALSE(IsVisible("AdBox/Buy"));
  Idle(15);
  EXPECT_EQ(Text("AdBox/Left"), "3 left");
  Tap("AdBox/Buy");
  CloseLootBox();

  StartInStore(Day(3, 8));
  EXPECT_EQ(Text("AdBox/Left"), "3 left");
  EXPECT_FALSE(IsVisible("AdBox/Buy/Icon"));
  EXPECT_EQ(Cards(), 8);
}

TEST_F(StoreCyclesTest, FreeBoxOfANewWindowOpensWhileNoAdvertisementIsReady) {
  StoreSave()
      .With("InappShopProfile", R"({"DailyAdLootBoxOpenedCount": {"Value": 1},
                                    "FreeLootBoxLastOpenTime": {"Value": "2026-06-15T11:00:00Z"}})")
      .Write(Folder());
  StartInStore(Day(1, 16, 59, 50));
  const_cast<Property<bool>&>(Get<AdsService>().IsRewardReady()) = false;
  const auto canOpen = [] { return FindElement("AdBox/Buy").Object->Get<Button>()->IsInteractable(); };
  ASSERT_FALSE(canOpen());

  Idle(15);  // the window ends
  ASSERT_FALSE(Get<AdsService>().IsRewardReady());
  ASSERT_TRUE(canOpen());
  Tap("AdBox/Buy");
  EXPECT_EQ(Cards(), 2);
}

TEST_F(StoreCyclesTest, AdvertisementsLeftOverFromAnotherItemStillEndInTheReward) {
  StoreSave(2)
      .With("CurrencyProfile", R"({"RewardsProgress": {"AdLootBox": 5, "DailyRewardAd": 5}})")
      .With("InappShopProfile", R"({"DailyAdCoinsLootBoxOpenedCount": {"Value": 2},
                                    "FreeCoinsLootBoxLastOpenTime": {"Value": "2026-06-15T11:00:00Z"},
                                    "DailyRewardsCollectedCount": {"Value": 2},
                                    "DailyRewardsLastRefreshTime": {"Value": "2026-06-15T00:00:00Z"}})")
      .Write(Folder());
  StartInStore(Day(1, 12));
  WatchAd("CoinAdBox/Buy");
  CloseLootBox();
  EXPECT_EQ(Cards(), 2);
  WatchAd("AdDeal/Buy");
  CloseRewardPopup();
  EXPECT_EQ(Balance(Crystals), 20);
}

TEST_F(StoreCyclesTest, BoxForOneAdvertisementClearsTheCountThatTheOtherTileHasLeft) {
  StoreSave(2)
      .With("InappShopProfile", R"({"DailyAdLootBoxOpenedCount": {"Value": 1},
                                    "FreeLootBoxLastOpenTime": {"Value": "2026-06-15T11:00:00Z"},
                                    "DailyAdCoinsLootBoxOpenedCount": {"Value": 2},
                                    "FreeCoinsLootBoxLastOpenTime": {"Value": "2026-06-15T11:00:00Z"}})")
      .Write(Folder());
  StartInStore(Day(1, 12));
  WatchAd("CoinAdBox/Buy");
  EXPECT_EQ(Text("CoinAdBox/Buy/Text"), "1/2 ads");
  WatchAd("AdBox/Buy");
  CloseLootBox();
  EXPECT_EQ(Cards(), 2);
  Game().IdleUntil([] { return Text("CoinAdBox/Buy/Text") == "0/2 ads"; }, 10);
  EXPECT_EQ(Text("CoinAdBox/Buy/Text"), "0/2 ads");
}

TEST_F(StoreCyclesTest, AdvertisementThatOutlastsTheStoreStillOpensItsBox) {
  StoreSave().Write(Folder());
  StartInStore(Day(1, 12));
  Tap("AdBox/Buy");
  CloseLootBox();
  Tap("AdBox/Buy");
  ASSERT_TRUE(Game().IdleUntil([] { return Time::Scale() == 0; }, 3));
  FindElement("StorePopup").Object->Get<Panel>()->Hide();
  Idle(1);
  ASSERT_FALSE(IsVisible("StorePopup"));
  Game().WatchAd();
  CloseLootBox();
  EXPECT_EQ(Cards(), 4);
}

TEST_F(StoreCyclesTest, DealsThatAreNotSoldAreDrawnAnewInTheNextMall) {
  StoreSave()
      .With("OldPlayerProgressProfile", R"({"GoToNextMall": true})")
      .With("InappShopProfile", R"({
          "DailyRewardsLastRefreshTime": {"Value": "2026-06-15T00:00:00Z"}, "DailyRewardsCollectedCount": {"Value": 1},
          "DailyAdSlotDeal": {"NeededRewardsCount": 1, "Amount": 4222, "CurrencyType": 1},
          "DailyFirstSlotDeal": {"Amount": 7, "Price": 15, "CurrencyType": 1, "CurrencyToPay": 2},
          "DailyFirstSlotCollected": {"Value": true},
          "DailySecondSlotDeal": {"Amount": 63330, "Price": 15, "CurrencyType": 1, "CurrencyToPay": 2}})")
      .Write(Folder());
  StartInStore(Day(1, 12));
  const int price = Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(Money);
  EXPECT_LT(price, 1000);
  EXPECT_EQ(Profile().DailyAdSlotDeal->Amount, ScaleAmount(0.4f, price));
  EXPECT_LE(Profile().DailySecondSlotDeal->Amount, 4 * price);
  EXPECT_EQ(Profile().DailyFirstSlotDeal->Amount, 7) << "bought";
}

TEST_F(StoreCyclesTest, DealsLastForTheirDayAndAreRenewedOnceAtMidnightOrAfterDaysAway) {
  StoreSave().Crystals(100).Write(Folder());
  StartInStore(Day(1, 12));
  const DailyPurchasableSaveModel deal = *Profile().DailyFirstSlotDeal;
  DoubleTap("FirstDeal/Buy");
  CloseRewardPopup();
  DoubleTap("AdDeal/Buy");
  const int money = Profile().DailyAdSlotDeal->Amount;
  EXPECT_GT(money, 0);
  EXPECT_EQ(Balance(Money), 0);
  EXPECT_EQ(Balance(Crystals), 100 - deal.Price);
  EXPECT_EQ(Cards(), deal.Amount + 2);

  StartInStore(Day(1, 18));  // quits with the reward popup open
  EXPECT_TRUE(IsVisible("FirstDeal/Taken"));
  EXPECT_EQ(Profile().DailyFirstSlotDeal->CardType, deal.CardType);
  WatchAd("AdDeal/Buy");
  CloseRewardPopup();
  EXPECT_EQ(Balance(Money), money);
  EXPECT_EQ(Cards(), deal.Amount + 2);
  EXPECT_FALSE(IsVisible("AdDeal/Left"));
  WatchAd("AdDeal/Buy");

  StartInStore(Day(1, 23, 59, 35));
  EXPECT_EQ(Text("AdDeal/Buy/Text"), "1/2 ads");
  WatchAd("AdDeal/Buy");
  CloseRewardPopup();
  EXPECT_EQ(Balance(Crystals), 120 - deal.Price);
  EXPECT_TRUE(IsVisible("AdDeal/Taken"));
  Idle(25);
  EXPECT_EQ(Text("AdDeal/Left"), "3 left");
  EXPECT_EQ(Text("FirstDeal/Buy/Text"), std::to_string(Profile().DailyFirstSlotDeal->Price));
  Tap("SecondDeal/Buy");

  StartInStore(Day(4, 7));
  EXPECT_TRUE(IsVisible("SecondDeal/Buy"));
  EXPECT_EQ(Profile().DailyRewardsLastRefreshTime.Get(), Day(4, 0));
}

TEST_F(StoreCyclesTest, SeriesResumesItsWaitsAndStartsOverAtMidnightOrAfterAWholeDay) {
  using enum State;
  StoreSave().Write(Folder());
  StartInStore(Day(1, 12));
  DoubleTap("Step1/Collect");
  EXPECT_THAT(Steps(), ElementsAre(CollectedReward, WaitTime, NotActive, NotActive));

  StartInStore(Day(1, 12, 1, 50));
  EXPECT_EQ(Steps()[1], WaitTime);
  Idle(16);
  Tap("Step2/Collect");
  EXPECT_GT(Balance(Money), 0);
  Tap("SkipForCrystals");  // 3 crystals don't pay for it
  EXPECT_EQ(Steps()[2], WaitTime);
  WatchAd("SkipForAd");

  StartInStore(Day(2, 1));  // after midnight, but within 24 hours
  Tap("Step3/Collect");
  DoubleTap("SkipForCrystals");
  Tap("Step4/Collect");
  EXPECT_EQ(Balance(Crystals), 3 + 7 - 8 + 15);
  EXPECT_TRUE(IsVisible("Series/Done"));

  StartInStore(Day(2, 23, 59, 45));
  EXPECT_THAT(Steps(), ElementsAre(Free, NotActive, NotActive, NotActive));
  Tap("Step1/Collect");
  Idle(15);
  EXPECT_THAT(Steps(), ElementsAre(Free, NotActive, NotActive, NotActive));
  EXPECT_FALSE(IsVisible("Series/Wait"));
  Tap("Step1/Collect");

  StartInStore(Day(3, 9));
  EXPECT_THAT(Steps(), ElementsAre(CollectedReward, Free, NotActive, NotActive));
}

TEST_F(StoreCyclesTest, SkipThatEndsAfterMidnightOpensNoStepOfTheNewSeries) {
  using enum State;
  StoreSave().Write(Folder());
  Start(Day(1, 23, 59, 50));
  Series().CollectReward();
  Series().SkipTimeByAdsAsync().Forget();
  ASSERT_TRUE(Game().IdleUntil([] { return Time::Scale() == 0; }, 3));
  // The advertisement stops game time, and with it the countdown to midnight.
  Time::SetScale(1000);
  Idle(0.1);
  Time::SetScale(0);
  ASSERT_EQ(Steps()[0], Free);
  Game().WatchAd();
  EXPECT_THAT(Steps(), ElementsAre(Free, NotActive, NotActive, NotActive));
}

TEST_F(StoreCyclesTest, StepWaitsNoLongerThanItsDurationAfterTheClockWasSetBack) {
  StoreSave().Write(Folder());
  Start(Day(1, 12));
  Series().CollectReward();
  Start(Day(1, 8));
  EXPECT_EQ(Steps()[1], State::WaitTime);
  EXPECT_LE(Profile().DailyRewardSeriesInAppProfileData.Elements[1].TimeGotActiveElement,
            InternetTime::UtcNow() + TimeSpan::FromMinutes(2));
}

}  // namespace
}  // namespace Tidewell
