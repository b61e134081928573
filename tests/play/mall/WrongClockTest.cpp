#include "engine/core/Text.h"
#include "framework/core/network/InternetTime.h"
#include "game/mall/saves/StockProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "game/store/offers/monthly/InappMonthlyCardPurchaseHandler.h"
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

class AfterAWrongClockTest : public WrongClockTest {
 protected:
  // So far ahead that the machine's real date doesn't matter, but at its time of day: the game's days begin together
  // with the machine's again, so that another time would move the game's date.
  const DateTime Begin = DateTime::Utc(2099, 6, 15) + (MachineNow() - MachineNow().Date());
  static DateTime MachineNow() { return DateTime::FromUnixSeconds(MachineTime::Now().Wall); }

  // As if the last run had ended now, on a clock that was a year ahead.
  void NoteWrongRun() const {
    constexpr double Year = 365 * 86400;
    AtomicFile::Write(LastRun(),
                      Begin.ToText() + " " + DateTime::FromUnixSeconds(MachineTime::Now().Wall + Year).ToText());
  }
  // As if the machine's clock had gone on by a day since the last run.
  void LetADayPass() const {
    const std::string note = AtomicFile::Read(LastRun()).value();
    std::string earlier;
    bool isMachine = false;  // the game's and the machine's times take turns
    for (const std::string_view word : SplitText(TrimText(note), ' ')) {
      DateTime time;
      ASSERT_TRUE(DateTime::Parse(word, time)) << note;
      earlier += (isMachine ? time - TimeSpan::FromDays(1) : time).ToText() + " ";
      isMachine = !isMachine;
    }
    AtomicFile::Write(LastRun(), earlier);
  }
  std::string LastRun() const { return Folder() + "/mall/last-run"; }
  void StartByTheMachinesClock() {
    LaunchOptions options = Options();
    options.ClockAhead.reset();
    Start(options);
  }
};

TEST_F(AfterAWrongClockTest, EachOfTheNextDaysBringsTheCardsCrystalsTheGiftTheDealsAndANewOrder) {
  WithKnownOffers(WarehouseSave().Tables(1))
      .With("InappShopProfile", R"({"InappMonthlyCardProfileData": {"LastCardBoughtDate": "2099-06-15T00:00:00Z"}})")
      .Write(Folder());
  NoteWrongRun();
  for (int day = 0; day <= 3; ++day) {
    SCOPED_TRACE(day);
    StartByTheMachinesClock();
    EXPECT_EQ(InternetTime::UtcNow().Date(), (Begin + TimeSpan::FromDays(day)).Date());
    const int crystals = Balance(Crystals);
    Get<InappMonthlyCardManager>().TryShowMonthlyCardPopup();
    Tap("ClaimReward");
    EXPECT_GE(Balance(Crystals), crystals + 20);
    Tap("MonthlyCardPopup/Close");
    OpenStore();
    Tap("Gift/Buy");
    EXPECT_FALSE(Profile().DailyFirstSlotCollected);
    EXPECT_TRUE(IsGateOpen());

    Profile().DailyFirstSlotCollected = true;
    Get<StockProfile>().OrderCompleteDate.Set(Gate, InternetTime::UtcNow());
    Quit();
    LetADayPass();
  }
}

// Days since the purchase of a card on which the device's clock is wrong.
struct WrongDays {
  int First = 0, Last = 0;
  double Ahead = 0;  // days
};
constexpr double NotStarted = std::numeric_limits<double>::infinity();

class CardOnWrongClocks : public PlayedStoreTest {
 protected:
  // Buys a card and starts the game once a day, unless it is NotStarted. Until `updateDay`, it is a version that doesn't
  // count the card's days. Returns how many daily rewards it has brought.
  int CountRewards(const std::vector<WrongDays>& wrongDays, int updateDay = 0) {
    constexpr double Day = 86400;
    WithKnownOffers(WarehouseSave().Tables(1)).Write(Folder());
    Start();
    const TemporaryFolder clockFolder;
    MachineTime machine;
    std::optional<RunClock> clock;  // the game reads it until it has quit
    int rewards = 0;
    for (int day = -20; day < 45; ++day) {
      const auto wrong =
          std::ranges::find_if(wrongDays, [&](const WrongDays& days) { return days.First <= day && day <= days.Last; });
      const double ahead = wrong == wrongDays.end() ? 0 : wrong->Ahead;
      if (ahead == NotStarted) continue;
      const double passed = day * Day;
      machine = {2'000'000'000 + passed + ahead * Day, passed};
      clock.emplace(clockFolder.Path(), LaunchOptions(), [&] { return machine; });
      Time::Control().wall = [&] { return clock->Now(); };
      Time::Control().aheadOfDevice = [&] { return clock->AheadOfMachine(); };
      if (day == 0) Get<InappMonthlyCardPurchaseHandler>().Grant({.Payout = {{"Crystals", 7}}});
      if (day <= updateDay && day > 0) Profile().InappMonthlyCardProfileData.Days.reset();
      // A start of the game, as far as the card is concerned.
      auto& manager = Get<InappMonthlyCardManager>();
      manager.Dispose();
      manager.Initialize();
      const auto& state = manager.State();
      if (state.RxIsPurchased() && !state.IsDailyRewardClaimed()) {
        Profile().InappMonthlyCardProfileData.LastClaimedRewardIndex = state.CurrentDailyRewardIndex();
        ++rewards;
      }
    }
    Quit();
    return rewards;
  }
};

TEST_F(CardOnWrongClocks, BringsItsThirtyRewardsThoughNotOnTheDaysOfAWrongClockAndNeverMore) {
  constexpr int LifeDays = 30;
  const struct {
    const char* Clock;
    int FewestRewards;
    std::vector<WrongDays> Wrong;
  } cases[] = {
      {"right", LifeDays, {}},
      {"a year ahead at the purchase", LifeDays - 1, {{0, 0, 365}}},
      {"a year ahead once", LifeDays - 1, {{5, 5, 365}}},
      {"ten days ahead once", LifeDays - 1, {{5, 5, 10}}},
      {"ahead twice", LifeDays - 2, {{5, 5, 365}, {15, 15, 400}}},
      {"put right in two steps", LifeDays - 2, {{5, 5, 365}, {6, 6, 20}}},
      {"a year ahead, then in the past", LifeDays - 2, {{5, 5, 365}, {6, 6, -9000}}},
      {"in the past at the purchase, after an absence", LifeDays - 1, {{-19, -1, NotStarted}, {0, 0, -9000}}},
      {"ahead at two starts, three days apart", LifeDays - 2, {{5, 5, 20}, {6, 7, NotStarted}, {8, 8, 20}}},
      {"set back after an absence", LifeDays - 2, {{4, 5, NotStarted}, {29, 45, -25}}},
      {"starts at the same date every ten days", LifeDays, {{-20, 9, -9000}, {10, 19, -9010}, {20, 45, -9020}}},
      {"ten days ahead every other week", LifeDays - 2, {{7, 13, 10}, {21, 27, 10}, {35, 41, 10}}},
  };
  for (const auto& [clock, fewest, wrong] : cases) {
    const int rewards = CountRewards(wrong);
    EXPECT_GE(rewards, fewest) << clock;
    EXPECT_LE(rewards, LifeDays + 1) << clock;  // that many dates
  }
}

TEST_F(CardOnWrongClocks, BoughtBeforeAnUpdateLastsAlthoughTheFirstStartAfterItIsAYearAhead) {
  EXPECT_GE(CountRewards({{5, 5, 365}}, 5), 29);
}

}  // namespace
}  // namespace Tidewell
