#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "tests/play/mall/PlayedStore.h"

// The income of the time away, as the planners offer it.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

class TimeAwayTest : public PlayedStoreTest {
 protected:
  TimeAwayTest() {
    EarnsWhileAway = true;
    StoreSave().Write(Folder());
    Start(Day(1, 12));
  }
  int Price() { return Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(Money); }
  bool IsOffered() {
    return Game().IdleUntil([] { return IsVisible("OfflineIncomePopup"); }, 3);
  }
  // The loss of focus is reported only when the machine wakes up.
  void SleepFor(double minutes) {
    Game().Host.MoveClockAhead(minutes * 60);
    Game().Host.GetApplication().SetFocus(false);
    Game().Host.GetApplication().SetFocus(true);
    Idle(0.02);
    Game().WaitForMall();
  }
  void GoToMap() {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Idle(3);
    EXPECT_EQ(OpenPopups(), 0);
  }
  void ReturnToMall() {
    Get<MapToken>().Finish(MapResult::GoToMall);
    Game().WaitForMall();
  }
};

TEST(OfflineIncomeConfigTest, AbsenceAtABoundBelongsToTheNextRangeAndTheLastHasNoEnd) {
  OfflineIncomeConfig config;
  ReadJson(R"({"_minimalMinutes": 5, "_incomeRanges": [{"MaxMinutes": 60, "IncomeCoeff": 0.5},
               {"MaxMinutes": 240, "IncomeCoeff": 1}, {"MaxMinutes": 300, "IncomeCoeff": 1}]})",
           config, JsonMode::Replace);
  const std::pair<float, std::optional<float>> cases[] = {{-9, {}}, {5, {}}, {5.1f, 0.5f}, {60, 1}, {9000, 1}};
  for (const auto& [minutes, coefficient] : cases)
    EXPECT_EQ(config.TryGetIncomeCoefficientByMinutes(minutes), coefficient) << minutes;
  EXPECT_EQ(config.GetMinWaitTimeMinutesForMaxOfflineReward(), 60);
}

TEST_F(TimeAwayTest, AbsenceCountsFromQuittingAndIsPaidOnce) {
  EXPECT_FALSE(IsOffered());
  Idle(6);
  PlayFor(60);
  Start(Day(1, 13, 4));
  EXPECT_FALSE(IsOffered());

  Start(Day(2, 12));
  DoubleTap("OfflineIncomePopup/Take");
  Idle(1);
  EXPECT_GT(Price(), 0);
  EXPECT_EQ(Balance(Money), 2 * Price());
  Start(Day(2, 12, 1));
  EXPECT_FALSE(IsOffered());
  EXPECT_EQ(Balance(Money), 2 * Price());
}

TEST_F(TimeAwayTest, PlotThatWasBoughtStillSetsTheIncome) {
  const int price = Price();  // of the plot, the dearest that is for sale
  Get<CurrencyStorage>().AddCurrency(Money, price, {"test", "purse"});
  const MallZone& zone = *Get<Mall::LevelDecorator>().RxCreatedZones()[0];
  Game().WalkTo(zone.PurchaseZones()[2].Zone->AreaIndicator().Position());
  Tap("Build");
  Idle(1);
  ASSERT_EQ(zone.ActiveShops().Count(), 3u);
  ASSERT_EQ(Balance(Money), 0);

  Start(Day(1, 14));
  Tap("OfflineIncomePopup/Take");
  Idle(1);

  EXPECT_EQ(Balance(Money), price);
}

TEST_F(TimeAwayTest, IncomeThatWasNotTakenIsOfferedAgain) {
  Start(Day(1, 14));
  ASSERT_TRUE(IsOffered());
  Start(Day(1, 14, 1));
  Tap("OfflineIncomePopup/Take");
  Idle(1);
  EXPECT_EQ(Balance(Money), Price());
}

TEST_F(TimeAwayTest, ASaveWhileThePopupHidesHoldsThePaymentButNoLongerTheAbsence) {
  Start(Day(1, 14));
  ASSERT_TRUE(IsOffered());
  Idle(0.5);
  FindElement("OfflineIncomePopup/Take").Object->Get<Button>()->Click();
  EXPECT_EQ(Balance(Money), Price());
  EXPECT_FALSE(Get<OfflineMallIncomeCounter>().HasOfflineIncomeCurrency());
  Idle(1);
}

TEST_F(TimeAwayTest, KillInTheBackgroundCountsTheAbsenceFromTheLossOfFocus) {
  Idle(6);
  PlayFor(60);
  Game().Host.GetApplication().SetFocus(false);
  Kill();
  Start(Day(1, 13, 4));
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, InTheNextMallAnAbsenceIsOfferedAndPlayedTimeIsNot) {
  Get<FarmFinisher>().GoToNextFarm();
  Idle(3);
  Game().WaitForMall();
  SleepFor(90);
  ASSERT_TRUE(IsOffered());
  Tap("OfflineIncomePopup/Take");
  Idle(6);
  PlayFor(60);
  Start(Day(1, 14, 34));
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, AdvertisementDoublesTheIncomeAndBlocksTheSingleAmount) {
  SleepFor(90);
  ASSERT_TRUE(IsOffered());
  Idle(0.5);
  const Ref<Button> take(FindElement("OfflineIncomePopup/Take").Object->Get<Button>());
  FindElement("OfflineIncomePopup/Double").Object->Get<Button>()->Click();
  take->Click();
  Game().WatchAd();
  ASSERT_TRUE(Game().IdleUntil([] { return !IsVisible("OfflineIncomePopup"); }, 3));
  EXPECT_EQ(Balance(Money), 2 * Price());
  SleepFor(4);
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, AdvertisementThatIsClosedEarlyLeavesTheSingleAmount) {
  SleepFor(90);
  Tap("OfflineIncomePopup/Double");
  Tap("CloseAd");
  Idle(1);
  EXPECT_EQ(Balance(Money), 0);
  Tap("OfflineIncomePopup/Take");
  Idle(1);
  EXPECT_EQ(Balance(Money), Price());
}

TEST_F(TimeAwayTest, WindowInTheBackgroundIsNoAbsenceBecauseTheMallRunsOn) {
  Game().Host.GetApplication().SetFocus(false);
  PlayFor(90);
  Game().Host.GetApplication().SetFocus(true);
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, SleepOnTheMapIsPaidInTheMallWithoutTheTimePlayedThere) {
  GoToMap();
  PlayFor(60);
  SleepFor(50);
  ASSERT_TRUE(IsOffered());
  Tap("OfflineIncomePopup/Take");
  Idle(1);
  EXPECT_EQ(Balance(Money), Price() / 2);  // the rate below an hour
  GoToMap();
  ReturnToMall();
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, TimePlayedOnTheMapAfterAShortLossOfFocusIsNoAbsence) {
  GoToMap();
  Game().Host.GetApplication().SetFocus(false);
  Game().Host.GetApplication().SetFocus(true);
  PlayFor(60);
  Start(Day(1, 13, 4));
  EXPECT_FALSE(IsOffered());
}

TEST_F(TimeAwayTest, SleepThatCannotBeSavedIsPaidAfterTheNextSleepOrStart) {
  const std::string unwritable = Folder() + "/mall/profiles/all.newest.unfinished";
  CollectErrors();
  const auto sleepUnsaved = [&] {
    std::filesystem::create_directory(unwritable);
    Get<CurrencyStorage>().AddCurrency(Money, 500, {"test", "purse"});
    const int money = Balance(Money);
    SleepFor(90);
    EXPECT_EQ(Balance(Money), money);
    EXPECT_FALSE(IsOffered());
    std::filesystem::remove(unwritable);
  };
  const auto expectFullRate = [&] {  // which is paid for more than an hour
    ASSERT_TRUE(IsOffered());
    const int money = Balance(Money);
    Tap("OfflineIncomePopup/Take");
    Idle(1);
    EXPECT_EQ(Balance(Money), money + Price());
  };
  sleepUnsaved();
  SleepFor(6);
  expectFullRate();

  sleepUnsaved();
  Start(Options());
  expectFullRate();
}

TEST_F(TimeAwayTest, PopupDoesNotWaitForATutorial) {
  Game().Host.MoveClockAhead(3600);
  Idle(0.02);
  ASSERT_TRUE(Game().IdleUntil([this] { return Game().Player() != nullptr; }, 10));
  Get<TutorialPlayStateProxy>().IsTutorialPlaying.Set(true);
  EXPECT_FALSE(IsVisible("OfflineIncomePopup"));
  EXPECT_TRUE(IsOffered());
}

TEST_F(TimeAwayTest, QuittingSchedulesTheNotificationForTheHighestRate) {
  Start(Day(1, 12, 1));
  const std::string schedule = AtomicFile::Read(Folder() + "/mall/notifications.json").value_or("");
  EXPECT_THAT(schedule,
              testing::AllOf(testing::HasSubstr("The tills are full"), testing::HasSubstr("2026-06-15T16:00")));
}

TEST_F(TimeAwayTest, QuittingOnTheMapSchedulesTheNotificationAsWell) {
  GoToMap();
  Start(Day(1, 12, 1));
  EXPECT_THAT(AtomicFile::Read(Folder() + "/mall/notifications.json").value_or(""),
              testing::HasSubstr("The tills are full"));
}

}  // namespace
}  // namespace Tidewell
