#include <filesystem>

#include "engine/core/Format.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/Level.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "tests/play/farm/SteeredFarm.h"
#include "tests/play/farm/TutorialFollower.h"

namespace Tidewell {
namespace {

constexpr const char* FirstLoop = "farm1_first_purchase";  // follows "farm1_first_loop"
constexpr const char* Hotel = "farm1_hotel";               // follows "farm1_goals"

bool IsCompleted(SteeredFarm& game, const std::string& tutorial) {
  return game.Get<StepsCompletedProfile>().CompletedTutorials.contains(tutorial);
}

// Lets a TutorialFollower play until `isOver`. Returns false on time-out.
bool FollowUntil(SteeredFarm& game, const std::function<bool()>& isOver, double seconds) {
  TutorialFollower follower(game.Host);
  return game.IdleUntil(
      [&] {
        game.Ledger.Watch(game.Host.GetWorld());
        if (isOver()) return true;
        follower.Play();
        return false;
      },
      seconds);
}

void ExpectFirstLoopIsFinished(SteeredFarm& game, double seconds = 120) {
  EXPECT_TRUE(FollowUntil(
      game, [&] { return IsCompleted(game, FirstLoop); }, seconds))
      << "stuck at: " << TutorialFollower::Message();
  EXPECT_TRUE(game.View.Progress->RxBoughtObjects.Contains("Farm1/PumpkinField"));
  EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
}

// Whether the tutorial's ring marks `place`, a path below the level.
bool IsMarked(SteeredFarm& game, const std::string& place) {
  SceneObject& level = game.View.All<Level>().at(0)->Owner();
  const SceneObject& ring = *level.Find("Tutorials/Prepare/Ring");
  return ring.IsActive() && glm::distance(ring.Position(), level.Find(place)->Position()) < 0.5f;
}

// `opened` and `bought` are paths of purchase areas below the level.
void ExpectPriceIsShownAfterPurchase(SteeredFarm& game, const std::string& opened, const std::string& bought) {
  SceneObject& level = game.View.All<Level>().at(0)->Owner();
  const glm::vec3 price = level.Find(opened + "/ForSale")->Position();
  const auto isShown = [&] { return game.Get<WorldToUIConverter>().IsInCameraFrustum(price); };
  game.WalkTo(level.Find(bought + "/ForSale")->Position());
  EXPECT_FALSE(isShown()) << "before the purchase";
  ASSERT_TRUE(game.IdleUntil([&] { return level.Find(opened + "/ForSale")->IsActive(); }, 5)) << "not bought";
  EXPECT_TRUE(game.IdleUntil(isShown, 2));
}

class FarmTutorials : public FarmTest {
 protected:
  // Whenever a save step has passed, copies the data folder as a kill at that moment would leave it.
  void KeepSaves(SteeredFarm& game) {
    std::string steps;
    for (auto& [id, step] : game.Get<StepsCompletedProfile>().SaveIdAndCompletedSteps())
      steps = Format("{0} {1}", id, step);
    if (steps.empty() || (!saves.empty() && saves.back() == steps)) return;
    game.Get<Zolt::Core::ProfileService>().WaitForDisk();
    std::filesystem::copy(Folder(), _copies / steps, std::filesystem::copy_options::recursive);
    saves.push_back(steps);
  }
  LaunchOptions OptionsOfSave(const std::string& save) const {
    LaunchOptions options = Options();
    options.Data = _copies / save;
    options.ClockAhead = 60;
    return options;
  }

  std::vector<std::string> saves;

 private:
  TemporaryFolder _copies;
};

TEST_F(FarmTutorials, FollowingOnlyArrowAndMessageGivesMoneyIn45SecondsAndAPurchaseIn90) {
  SteeredFarm game(Options());
  int reportedSeconds = 0;
  const Subscription reports = game.Get<AnalyticsService>().Events().Subscribe([&](const AnalyticsEvent* event) {
    if (event->Name() == TutorialStepCompleteEvent::Attribute.Name)
      reportedSeconds +=
          static_cast<int>(event->GetParams().Find(TutorialStepCompleteEvent::GAME_TIME_DURATION)->ToNumber());
  });
  const double start = Time::UnscaledNow();
  ASSERT_TRUE(FollowUntil(game, [&] { return game.View.Money() > 0; }, 45)) << TutorialFollower::Message();
  const double firstMoney = Time::UnscaledNow() - start;
  ASSERT_TRUE(FollowUntil(
      game, [&] { return !game.Ledger.Purchases().empty(); }, 90 - firstMoney))
      << TutorialFollower::Message();
  const double firstPurchase = Time::UnscaledNow() - start;
  std::printf("first money after %.0f s, first purchase after %.0f s\n", firstMoney, firstPurchase);
  EXPECT_GT(reportedSeconds, firstPurchase * 0.8) << "the steps that wait report their time";
  EXPECT_EQ(game.Ledger.BookOf("Products/Water").Expected(), 0) << "the first round comes out even";

  EXPECT_TRUE(FollowUntil(game, [&] { return IsCompleted(game, "farm1_goals"); }, 10));
  EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
}

TEST_F(FarmTutorials, TheFirstArrowIsInSightBesideTheMessage) {
  for (const glm::ivec2 size : {glm::ivec2(540, 960), {1024, 768}, {1600, 900}}) {
    SCOPED_TRACE(size.x);
    std::filesystem::remove_all(File("profiles"));
    LaunchOptions options = Options();
    options.Size = size;
    SteeredFarm game(options);
    ASSERT_TRUE(FollowUntil(game, [] { return TutorialFollower::Message().find("plot") != std::string::npos; }, 10));
    game.Idle(1);
    const SceneObject& arrow = *game.View.All<Level>().at(0)->Owner().Find("Tutorials/Prepare/Arrow");
    const RectTransform& message = *FindElement("Tutorial/Message").Object->Get<RectTransform>();
    const glm::vec2 place(Camera::Main()->WorldToScreen(arrow.Position()));
    EXPECT_EQ(place, glm::clamp(place, glm::vec2(0), Screen::Size()));
    EXPECT_FALSE(message.Contains(*message.ToLocal(place)));
  }
}

TEST_F(FarmTutorials, AfterAKillAtAnySaveStepOfTheFirstLoopFollowingStillFinishesIt) {
  {
    SteeredFarm game(Options());
    ASSERT_TRUE(FollowUntil(game, [&] { return IsCompleted(game, FirstLoop) || (KeepSaves(game), false); }, 90));
  }
  ASSERT_GE(saves.size(), 3u);
  for (const std::string& save : saves) {
    SCOPED_TRACE("killed after " + save);
    SteeredFarm game(OptionsOfSave(save));
    game.Idle(0.5);
    EXPECT_NE(TutorialFollower::Message(), "");
    ExpectFirstLoopIsFinished(game);
  }
}

TEST_F(FarmTutorials, ARestartDoesNotTakeALaterSaleForTheTip) {
  constexpr int Tip = 30;
  {
    SteeredFarm game(Options());
    ASSERT_TRUE(FollowUntil(game, [&] { return game.View.Money() > Tip; }, 90)) << TutorialFollower::Message();
    SceneObject& level = game.View.All<Level>().at(0)->Owner();
    level.Find("Market/Desk1/Bought/Stall/Money")->Get<CurrencyStack>()->AddRawIncome(5);
  }
  SteeredFarm game(Options());
  EXPECT_FALSE(game.IdleUntil([] { return TutorialFollower::Message().find("tip") != std::string::npos; }, 3));
}

TEST_F(FarmTutorials, AfterAKillAtAnySaveStepOfTheGoalsOrTheHotelBothAreFinished) {
  constexpr double Patience = 12 * 60;
  {
    SteeredFarm game(Options());
    game.FramesPerSecond = 30;
    const auto keep = [&] {
      if (IsCompleted(game, Hotel)) return true;
      if (IsCompleted(game, FirstLoop)) KeepSaves(game);
      return false;
    };
    ASSERT_TRUE(game.PlayUntil(keep, Patience)) << TutorialFollower::Message();
  }
  ASSERT_GE(saves.size(), 3u);
  for (const std::string& save : saves) {
    SCOPED_TRACE("killed after " + save);
    SteeredFarm game(OptionsOfSave(save));
    game.FramesPerSecond = 30;
    EXPECT_TRUE(game.PlayUntil([&] { return IsCompleted(game, Hotel); }, Patience)) << TutorialFollower::Message();
    EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
  }
}

TEST_F(FarmTutorials, APlayerWhoBuysAheadAndRunsOffAllTheTimeFinishesThem) {
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 130})");
  SteeredFarm game(Options());
  game.FramesPerSecond = 30;
  game.Farmer.BecomeErratic();
  EXPECT_TRUE(game.PlayUntil([&] { return IsCompleted(game, Hotel); }, 20 * 60)) << TutorialFollower::Message();
}

TEST_F(FarmTutorials, LessonOnUpgradesEndsAtTheFieldsCircleAlsoIfTheMoneyIsSpentMeanwhile) {
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 40})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/ChickenYard"]})");
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    R"({"SaveIdAndCompletedStepsLocale":
          {"farm1_first_loop": 99, "farm1_first_purchase": 99, "farm1_price_home1": 9, "farm1_goals": 9,
           "farm1_hotel": 99}})");
  SteeredFarm game(Options());
  EXPECT_TRUE(game.IdleUntil([] { return !TutorialFollower::Message().empty(); }, 3));
  game.Get<CurrencyStorage>().RemoveCurrency(ConsumableCurrencyTypes::Money, 10, {"test", "test"});
  EXPECT_TRUE(FollowUntil(game, [&] { return IsCompleted(game, "farm1_upgrade"); }, 10)) << TutorialFollower::Message();
  EXPECT_TRUE(game.IdleUntil([] { return FindElement("Close").CanBeTapped; }, 2));
  EXPECT_EQ(TutorialFollower::Message(), "");
}

TEST_F(FarmTutorials, TheGuestHouseIsPointedAtOnceItCanBePaid) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    R"({"SaveIdAndCompletedStepsLocale":
                        {"farm1_first_loop": 99, "farm1_price_home1": 9, "farm1_goals": 9}})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"RxBoughtObjects": ["Farm1/PumpkinField"]})");
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 89})");
  SteeredFarm game(Options());
  game.Idle(1);
  TutorialFollower follower(game.Host);
  follower.Play();
  EXPECT_FALSE(follower.Target());
  EXPECT_NE(TutorialFollower::Message().find("Save up"), std::string::npos);

  game.Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 1, {"test", "test"});
  EXPECT_TRUE(FollowUntil(game, [&] { return game.View.Progress->RxBoughtObjects.Contains("Farm1/Home1"); }, 40));
}

// All that the second guest house still waits for is 100 of money earned.
class EarnedPrice : public FarmTutorials {
 protected:
  EarnedPrice() {
    AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                      R"({"SaveIdAndCompletedStepsLocale": {"farm1_first_loop": 99, "farm1_first_purchase": 99,
                          "farm1_goals": 99, "farm1_hotel": 99, "farm1_upgrade": 99, "farm1_eggs": 99}})");
    AtomicFile::Write(
        File("profiles/PlayerProgressProfile.json"),
        R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard", "Farm1/Desk2"]})");
    AtomicFile::Write(File("profiles/GoalsProfile.json"), R"({"AccumulatedCurrencies": {"Money": {"Value": 1900}}})");
  }
  static void Earn(SteeredFarm& game) {
    game.Get<CurrencyStorage>().AddCurrency(ConsumableCurrencyTypes::Money, 100, {"test", "test"});
    game.Idle(1);
  }
  static void WalkNear(SteeredFarm& game) {
    game.WalkTo(game.View.All<Level>().at(0)->Owner().Find(Price)->Position() - glm::vec3(0, 0, 3));
  }

  static constexpr const char* Price = "Hotel/Home2/ForSale";
};

TEST_F(EarnedPrice, IsPointedAtUntilThePlayerComesNearAlsoAfterARestart) {
  {
    SteeredFarm game(Options());
    game.Idle(1);
    EXPECT_FALSE(IsMarked(game, Price));
    Earn(game);
    EXPECT_TRUE(IsMarked(game, Price));
  }
  SteeredFarm game(Options());
  game.Idle(1);
  EXPECT_TRUE(IsMarked(game, Price));
  WalkNear(game);
  EXPECT_FALSE(IsMarked(game, Price));
  EXPECT_TRUE(IsCompleted(game, "farm1_price_home2"));
}

TEST_F(EarnedPrice, IsNotPointedAtIfItAppearsBesideThePlayer) {
  SteeredFarm game(Options());
  WalkNear(game);
  Earn(game);
  EXPECT_FALSE(IsMarked(game, Price));
  EXPECT_TRUE(IsCompleted(game, "farm1_price_home2"));
}

TEST_F(FarmTutorials, TheEggStallsPriceIsShownRightAfterTheHenYardIsBought) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    R"({"SaveIdAndCompletedStepsLocale": {"farm1_first_loop": 99, "farm1_first_purchase": 99,
                        "farm1_price_home1": 9, "farm1_goals": 99, "farm1_hotel": 99}})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"),
                    R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1"]})");
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 1000})");
  SteeredFarm game(Options());
  ExpectPriceIsShownAfterPurchase(game, "Market/Desk2", "Farm/ChickenYard");
}

TEST_F(FarmTutorials, TheEggStallsLessonFollowsItsPurchaseAndEndsWithTheFirstEggOnItsShelf) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    R"({"SaveIdAndCompletedStepsLocale": {"farm1_first_loop": 99, "farm1_first_purchase": 99,
                        "farm1_price_home1": 9, "farm1_goals": 99, "farm1_hotel": 99, "farm1_upgrade": 1}})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"),
                    R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard"]})");
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 140})");
  // The stall is all that the second guest house still waits for.
  AtomicFile::Write(File("profiles/GoalsProfile.json"), R"({"AccumulatedCurrencies": {"Money": {"Value": 2000}}})");
  const auto isTold = [] { return TutorialFollower::Message().find("new stall") != std::string::npos; };
  {
    SteeredFarm game(Options());
    EXPECT_TRUE(game.IdleUntil([] { return TutorialFollower::Message().find("more wheat") != std::string::npos; }, 3));
    game.WalkTo(game.View.All<Level>().at(0)->Owner().Find("Market/Desk2/ForSale")->Position());
    EXPECT_TRUE(game.IdleUntil(isTold, 5));
  }
  SteeredFarm game(Options());
  EXPECT_TRUE(game.IdleUntil(isTold, 5)) << "after a restart";

  game.View.Hands().AddProduct("Products/Egg");
  game.WalkTo(game.View.All<Level>().at(0)->Owner().Find("Market/Desk2/Bought/Stall/Left/Zone/Mark")->Position());
  EXPECT_TRUE(game.IdleUntil([] { return TutorialFollower::Message().empty(); }, 3));
  EXPECT_TRUE(IsMarked(game, "Hotel/Home2/ForSale"));
}

TEST_F(FarmTutorials, ANewPriceOutsideThePictureIsShownRightAfterThePurchaseThatOpensIt) {
  AtomicFile::Write(File("profiles/Common.json"), R"({"LevelsPassedCount": {"Value": 2}})");
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    R"({"SaveIdAndCompletedStepsLocale": {"farm3_sawmill": 99}})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"),
                    R"({"RxBoughtObjects": ["Farm3/StrawberryField", "Farm3/Home1"]})");
  AtomicFile::Write(File("profiles/CurrencyProfile.json"), R"({"CurrentGoldValue": 2000})");
  SteeredFarm game(Options());
  ExpectPriceIsShownAfterPurchase(game, "Market/Desk3", "Farm/CabbageField");
}

TEST_F(FarmTutorials, OnANewFarmTheMoneyAtTheReceptionIsPointedAtUntilItIsCollected) {
  constexpr const char* Money = "Hotel/Reception/Money";
  AtomicFile::Write(File("profiles/Common.json"), R"({"LevelsPassedCount": {"Value": 1}})");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({"MoneyStackProgress": {"HotelGallery": 155}})");
  SteeredFarm game(Options());
  game.Idle(6);  // the camera shows the cow yard's price
  EXPECT_TRUE(IsMarked(game, Money));
  EXPECT_THAT(TutorialFollower::Message(), testing::HasSubstr("money"));
  game.WalkTo(game.View.All<Level>().at(0)->Owner().Find(Money)->Position());
  EXPECT_TRUE(game.IdleUntil([&] { return !IsMarked(game, Money); }, 1));
  EXPECT_EQ(TutorialFollower::Message(), "");
}

TEST_F(FarmTutorials, WhoseHandsAreFullAtTheHarvestIsShownPutBackAndThenThePlotAgain) {
  SteeredFarm game(Options());
  const FarmGarden& plot = *game.View.Gardens.at(0);
  ASSERT_TRUE(FollowUntil(game, [&] { return FarmView::GardenStateOf(plot) == "Harvest"; }, 60));
  game.Idle(1);
  TutorialFollower follower(game.Host);
  follower.Play();
  const auto marked = follower.Target();
  ASSERT_TRUE(marked);

  game.View.Hands().AddProduct("Products/Water");
  game.Idle(1.5);
  EXPECT_NE(TutorialFollower::Message().find("Put back"), std::string::npos);
  EXPECT_TRUE(Bot::TutorialPointer());
  EXPECT_FALSE(follower.Target());
  game.View.Hands().ClearProducts();
  game.Idle(1);
  EXPECT_FALSE(Bot::TutorialPointer());
  EXPECT_EQ(follower.Target(), marked);
}

// A saved game in which the task of a tutorial is done before its turn, or can't be paid.
struct TaskAhead {
  const char* Name;
  const char* Tutorial;
  const char* Steps;     // completed before
  const char* Progress;  // of the farm
  const char* Unwanted;  // part of the message that must not be shown
  bool IsFinished = true;
  int Money = 0;

  friend void PrintTo(const TaskAhead& save, std::ostream* out) { *out << save.Name; }
};

class TaskDoneAhead : public FarmTest, public testing::WithParamInterface<TaskAhead> {};

TEST_P(TaskDoneAhead, IsNotAskedForAndHoldsNobody) {
  const TaskAhead& save = GetParam();
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"),
                    std::string(R"({"SaveIdAndCompletedStepsLocale": {)") + save.Steps + "}}");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), save.Progress);
  AtomicFile::Write(File("profiles/GoalsProfile.json"),
                    R"({"GoalsTakedRewards": ["f1_pumpkins"], "AccumulatedCurrencies": {"Crystals": {"Value": 5}}})");
  AtomicFile::Write(File("profiles/CurrencyProfile.json"),
                    R"({"CurrentGoldValue": )" + std::to_string(save.Money) + "}");
  SteeredFarm game(Options());
  const glm::vec3 start = game.View.Player->Owner().Position();
  for (int lap = 0; lap < 6; ++lap) {
    // A tutorial that follows may take the stick from him to show something.
    game.WalkTo(start + glm::vec3(0, 0, lap % 2 ? 0 : 2),
                [end = Time::UnscaledNow() + 1] { return Time::UnscaledNow() > end; });
    EXPECT_EQ(TutorialFollower::Message().find(save.Unwanted), std::string::npos) << TutorialFollower::Message();
  }
  EXPECT_EQ(IsCompleted(game, save.Tutorial), save.IsFinished);
}

constexpr const char* WithHens = R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard"]})";
constexpr const char* WithHensAndPlots =
    R"({"RxBoughtObjects": ["Farm1/PumpkinField", "Farm1/Home1", "Farm1/ChickenYard"],
        "GalleriesProgress": {"Farm1/WheatField": {"UpgradesProgress": {"FarmGardensCount": {"Value": 1}}}}})";
constexpr const char* AllButTheUpgrade = R"("farm1_first_loop": 99, "farm1_goals": 9, "farm1_hotel": 99)";

INSTANTIATE_TEST_SUITE_P(
    Tasks, TaskDoneAhead,
    testing::Values(TaskAhead{"Goals", "farm1_goals",
                              R"("farm1_first_loop": 99, "farm1_first_purchase": 99, "farm1_price_home1": 9)",
                              R"({"RxBoughtObjects": ["Farm1/PumpkinField"]})", "Goals"},
                    TaskAhead{"House", "farm1_hotel", R"("farm1_first_loop": 99, "farm1_goals": 9)", WithHens,
                              "Save up", false},
                    TaskAhead{"Upgrade", "farm1_upgrade", AllButTheUpgrade, WithHensAndPlots, "more wheat", true, 100},
                    TaskAhead{"UpgradeTooDear", "farm1_upgrade", AllButTheUpgrade, WithHens, "more wheat", false, 39}),
    testing::PrintToStringParamName());

// A saved game in which the first loop resumes after `Step`, on a farm that does not fit what comes next.
struct OddSave {
  const char* Name;
  int Step;
  const char* Progress = "{}";
  double Seconds = 120;

  friend void PrintTo(const OddSave& save, std::ostream* out) { *out << save.Name; }
};

class OddlySavedFarm : public FarmTest, public testing::WithParamInterface<OddSave> {};

TEST_P(OddlySavedFarm, FollowingFinishesTheFirstLoop) {
  AtomicFile::Write(
      File("profiles/StepsCompletedProfile.json"),
      R"({"SaveIdAndCompletedStepsLocale": {"farm1_first_loop": )" + std::to_string(GetParam().Step) + "}}");
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), GetParam().Progress);
  SteeredFarm game(Options());
  ExpectFirstLoopIsFinished(game, GetParam().Seconds);
}

// The tutorial once had 60 steps: 15 was the last of the sowing, and 42 of the harvest.
INSTANTIATE_TEST_SUITE_P(
    Saves, OddlySavedFarm,
    testing::Values(OddSave{"TipIsSpent", 12, "{}", 300}, OddSave{"SownInAnOldVersion", 15, "{}", 300},
                    OddSave{"HarvestedInAnOldVersion", 42, "{}", 300},
                    OddSave{"PumpkinsBeforeTheSale", 7, R"({"RxBoughtObjects": ["Farm1/PumpkinField"]})"}),
    testing::PrintToStringParamName());

// What a player does before he begins to follow the tutorial.
struct Detour {
  enum Place { Plot1, Plot2, Plot3, Well, Water, Wheat, Shelf, Money };
  struct Stop {
    Place At;
    double Seconds = 1;
  };
  const char* Name;
  std::vector<Stop> Stops;

  friend void PrintTo(const Detour& detour, std::ostream* out) { *out << detour.Name; }
};

class ContraryPlayer : public FarmTest, public testing::WithParamInterface<Detour> {};

TEST_P(ContraryPlayer, FinishesTheFirstLoopOnceHeFollows) {
  const std::string field = "Farm/WheatField/Bought/Field/", well = "Farm/Well/Bought/Well/";
  const std::string stall = "Market/Desk1/Bought/Stall/";
  const std::string paths[] = {field + "Plot1",     field + "Plot2",      field + "Plot3",          well + "Spot",
                               well + "Pile/Stand", field + "Pile/Stand", stall + "Left/Zone/Mark", stall + "Money"};
  SteeredFarm game(Options());
  SceneObject& level = game.View.All<Level>().at(0)->Owner();
  for (const auto& [place, seconds] : GetParam().Stops) {
    game.WalkTo(level.Find(paths[place])->Position());
    game.Idle(seconds);
  }
  game.Idle(1);  // the ledger opens with nothing in flight
  ExpectFirstLoopIsFinished(game);
}

using enum Detour::Place;

INSTANTIATE_TEST_SUITE_P(
    Detours, ContraryPlayer,
    testing::Values(
        Detour{"FullBackBeforeSowing", {{Well, 6}, {Water, 3}}},
        Detour{"LeftoverWater", {{Plot1}, {Plot2}, {Plot3}, {Well, 6}, {Water, 3}}},
        Detour{"OnePlotAhead", {{Plot1}, {Well, 2.5}, {Water, 2}, {Plot1, 6}}},
        Detour{"PlotsBackwards", {{Plot3}, {Plot2}, {Plot1}, {Well, 2.5}, {Water, 2}, {Plot3}, {Plot2, 6}}},
        Detour{"PoursAndLeaves", {{Plot1}, {Plot2}, {Plot3}, {Well, 2.5}, {Water, 2}, {Plot1, 0.1}, {Plot2, 0.1}}},
        Detour{"CarriesAllWater", {{Plot1}, {Plot2}, {Plot3}, {Well, 1.9}, {Water, 3}}},
        Detour{"SellsOneSheafFirst", {{Plot3}, {Well, 2.5}, {Water, 0.2}, {Plot3, 7}, {Wheat}, {Shelf}, {Money, 6}}}),
    testing::PrintToStringParamName());

}  // namespace
}  // namespace Tidewell
