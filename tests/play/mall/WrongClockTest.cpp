#include "engine/net/LocalServer.h"
#include "framework/core/network/InternetTime.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/saves/StockProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "game/store/offers/monthly/InappMonthlyCardPopup.h"
#include "game/store/offers/monthly/InappMonthlyCardPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"
#include "tests/play/mall/PlayedStore.h"
#include "tests/play/mall/WarehouseSave.h"

// Timers that were saved while the machine's clock was wrong.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

class WrongClockTest : public PlayedStoreTest {
 protected:
  static constexpr const char* Gate = "1";

  bool IsGateResting() { return Get<StockProfile>().OrderCompleteDate.Contains(Gate); }
  bool IsGateOpen() {
    return Game().IdleUntil([this] { return !IsGateResting(); }, 15);
  }
};

TEST_F(WrongClockTest, MomentsThatWereSavedInTheFutureCountAsNow) {
  constexpr const char* Future = "2027-06-15T12:00:00Z";
  const auto value = [&](const char* key) { return Format(R"("{0}": {{"Value": "{1}"}}, )", key, Future); };
  WithKnownOffers(WarehouseSave(2).Tables(1))
      .With("StockProfile", Format(R"({{"OrderCompleteDate": {{"{0}": "{1}"}}}})", Gate, Future))
      .With("InappShopProfile", "{" + value("FreeCrystalsLastCollectTime") + value("DailyRewardsLastRefreshTime") +
                                    Format(R"("DailyRewardSeriesInAppProfileData": {{"DayActiveRewardSeries": "{0}"}},
                          "InappEndlessOffersProfileData": {{"LastStateModificationChangeDate": "{0}"}},
                          "SpecialOfferProfileData": {{"LastActiveSpecialOfferIndex": 0, "TimerActivationDate": "{0}"}},
                          "PiggyBankProfileData": {{"IsCompleted": false, "ActivatedDate": "{0}"}}}})",
                                           Future))
      .Write(Folder());
  Start(Day(1, 12));
  Idle(2);
  const DateTime now = InternetTime::UtcNow();
  const InappShopProfile& store = Profile();
  EXPECT_LE(store.FreeCrystalsLastCollectTime, now);
  EXPECT_LE(store.DailyRewardsLastRefreshTime, now);
  EXPECT_LE(store.DailyRewardSeriesInAppProfileData.DayActiveRewardSeries, now);
  EXPECT_LE(store.InappEndlessOffersProfileData.LastStateModificationChangeDate, now);
  EXPECT_LE(store.SpecialOfferProfileData.TimerActivationDate, now);
  EXPECT_LE(store.PiggyBankProfileData.ActivatedDate, now);
  EXPECT_TRUE(IsGateResting());
  EXPECT_EQ(OfferAnalytics::Duration(now + TimeSpan::FromDays(1)), 0);

  Start(Day(2, 0, 1));

  EXPECT_EQ(Profile().DailyRewardsLastRefreshTime.Get(), Day(2, 0));
  Game().ClosesPopups = true;  // those of new offers
  EXPECT_TRUE(IsGateOpen());
  Idle(5);
  Game().ClosesPopups = false;
  OpenStore();
  Tap("Gift/Buy");
  EXPECT_EQ(Balance(Crystals), 10);
}

// Days since the purchase of a card on which the device's clock is wrong, and how many of its 30 daily rewards it brings.
struct WrongClock {
  const char* Description;
  int FirstDay, LastDay, DaysAhead;
  int RewardsOffline, RewardsOnline;
};

class CardOnWrongClocks : public PlayedStoreTest {
 protected:
  // Starts the game twice a day. Online, the first answer of a server comes after the card's manager has started.
  int CountRewards(const WrongClock& wrong, bool isOnline) {
    WithKnownOffers(WarehouseSave().Tables(1)).Write(Folder());
    Start();
    Get<InappMonthlyCardManager>().Dispose();
    int rewards = 0;
    for (double day = -1; day < 45; day += 0.5) {
      const double now = 2'000'000'000 + day * 86400;
      const bool isWrong = wrong.FirstDay <= day && day < wrong.LastDay + 1;
      Time::Control().wall = [=] { return now + (isWrong ? wrong.DaysAhead * 86400.0 : 0); };
      InternetTime::Forget();
      const auto manager = Game().CurrentScene().GetContainer().Create<InappMonthlyCardManager>();
      manager->Initialize();
      if (isOnline) InternetTime::ParseTimeFromResponse(LocalServer([=] { return now; }).Answer("http://time"));
      if (day == 0) {
        const PurchaseInfo card{.ProductName = "monthly_card", .Payout = {{"Crystals", 7}}};
        Get<InappMonthlyCardPurchaseHandler>().Grant(card);
        Get<InappMonthlyCardPurchaseHandler>().OnGranted(card);
      }
      if (const auto& state = manager->State(); state.RxIsDailyRewardAvailable()) {
        Profile().InappMonthlyCardProfileData.LastClaimedRewardIndex = state.CurrentDailyRewardIndex();
        ++rewards;
      }
      manager->Dispose();
    }
    Quit();
    return rewards;
  }
};

TEST_F(CardOnWrongClocks, BringsItsRewardsOnceTheClockIsRightAgain) {
  constexpr int Always = 100;
  const WrongClock cases[] = {{"a year ahead before the purchase", -1, -1, 365, 30, 30},
                              {"a year ahead once", 5, 5, 365, 29, 30},
                              {"a year behind once", 5, 5, -365, 30, 30},
                              {"right, then a year ahead for good", 5, Always, 365, 5, 30},
                              // A real store sells nothing without an answer from a server.
                              {"a year behind at the purchase", 0, 0, -365, 1, 30}};
  for (const WrongClock& wrong : cases) {
    EXPECT_EQ(CountRewards(wrong, false), wrong.RewardsOffline) << wrong.Description << ", offline";
    EXPECT_EQ(CountRewards(wrong, true), wrong.RewardsOnline) << wrong.Description << ", online";
  }
}

}  // namespace
}  // namespace Tidewell
