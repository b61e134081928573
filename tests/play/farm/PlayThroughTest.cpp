#include "engine/core/Time.h"
#include "engine/platform/AtomicFile.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/tutorials/LinearTutorial.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "tests/play/farm/PlayedFarm.h"
#include "tests/play/farm/Timeline.h"

namespace Tidewell {
namespace {

constexpr double Minute = 60;

// What a farm is tuned for, and what a player typically brings to it from the earlier farms.
struct FarmPlan {
  int Number;
  double ShortestMinutes, LongestMinutes;
  double MostMinutesWithoutNovelty;
  int SpeedLevel = 0, CapacityLevel = 0, IncomeLevel = 0;
  int Boosts = 0, Crystals = 0;
};

constexpr FarmPlan Plans[] = {
    {.Number = 1, .ShortestMinutes = 24, .LongestMinutes = 36, .MostMinutesWithoutNovelty = 7},
    {.Number = 2,
     .ShortestMinutes = 37,
     .LongestMinutes = 53,
     .MostMinutesWithoutNovelty = 11,
     .SpeedLevel = 2,
     .CapacityLevel = 2,
     .Boosts = 2},
    {.Number = 3,
     .ShortestMinutes = 50,
     .LongestMinutes = 70,
     .MostMinutesWithoutNovelty = 15,
     .SpeedLevel = 3,
     .CapacityLevel = 3,
     .IncomeLevel = 3,
     .Boosts = 5},
};

void PrintTo(const FarmPlan& plan, std::ostream* out) { *out << "Farm" << plan.Number; }

void ExpectGoodPacing(const Timeline& timeline, const FarmPlan& plan) {
  EXPECT_GT(timeline.Length(), plan.ShortestMinutes * Minute);
  EXPECT_LT(timeline.Length(), plan.LongestMinutes * Minute);
  EXPECT_LE(timeline.LongestTimeWithoutPurchase(), 3 * Minute);
  EXPECT_LE(timeline.FirstMoney(), 45);
  EXPECT_LE(timeline.FirstPurchase(), 90);
  EXPECT_LE(timeline.FirstHelper(), 6 * Minute);
  EXPECT_LE(timeline.LongestTimeWithoutNovelty(), plan.MostMinutesWithoutNovelty * Minute);
  EXPECT_GT(timeline.LastNovelty(), 0.78 * timeline.Length());
  EXPECT_GT(timeline.FullyBuilt(), 0.8 * timeline.Length());
  if (plan.Number > 1) return;
  EXPECT_GT(timeline.MapOpened(), timeline.Length() / 2);
  EXPECT_LT(timeline.MapOpened(), timeline.Length());
}

// The Farmer plays without advertisements and prints each farm's timeline. QUILLMOOR_SEED=N changes the random numbers,
// QUILLMOOR_VERBOSE=1 prints what he does each second, and QUILLMOOR_MILESTONES=DIR keeps the milestones.
class PlayThrough : public FarmTest {
 protected:
  void StartAt(const FarmPlan& plan) {
    if (plan.Number > 1) WriteSaveOnArrival(plan);
    const char* seed = std::getenv("QUILLMOOR_SEED");
    game.emplace(Options(seed ? std::atoi(seed) : 1));
    game->FramesPerSecond = 30;
    ASSERT_TRUE(game->PlayUntil([this] { return game->Ledger.Farms() == 1; }, Minute)) << "no farm opens";
  }

  // Plays the open farm to its end, and then goes on to the next one, if there is one.
  void PlayFarm(const FarmPlan& plan) {
    SCOPED_TRACE(testing::PrintToString(plan));
    const Ledger& ledger = game->Ledger;
    const int visit = ledger.Farms();
    const bool hasNext = ledger.View().Configs->FarmGoalsConfig().HasNextLevel();
    EXPECT_EQ(hasNext, plan.Number < std::ssize(Plans)) << "every farm needs a row in Plans";
    Timeline timeline(ledger, Folder());
    ASSERT_EQ(timeline.FarmNumber(), plan.Number);
    game->PlayUntil(
        [&] {
          timeline.Watch();
          Tell();
          return timeline.IsFinished();
        },
        1.3 * plan.LongestMinutes * Minute);
    std::printf("%s", timeline.Describe().c_str());
    EXPECT_THAT(ledger.Faults(), testing::IsEmpty());
    ASSERT_TRUE(timeline.IsFinished()) << game->Farmer.Tell();
    ExpectGoodPacing(timeline, plan);
    ExpectTutorialsAreOver();
    if (!hasNext) return;
    ASSERT_TRUE(game->PlayUntil([&] { return ledger.Farms() > visit; }, Minute)) << game->Farmer.Tell();
  }

  std::optional<PlayedFarm> game;

 private:
  void WriteSaveOnArrival(const FarmPlan& plan) const {
    const auto value = [](const char* key, int number) {
      return std::string("\"") + key + "\": {\"Value\": " + std::to_string(number) + "}";
    };
    const auto write = [this](const std::string& section, const std::string& members) {
      AtomicFile::Write(File("profiles/" + section + ".json"), "{" + members + "}");
    };
    write("Common", value("LevelsPassedCount", plan.Number - 1));
    write("GoalsProfile", value("CollectedBuffs", plan.Boosts));
    write("CurrencyProfile", "\"CurrentHardCurrencyValue\": " + std::to_string(plan.Crystals));
    write("PlayerProgressProfile", "\"PlayerUpgradesSaveData\": {" + value("MovementSpeedProgress", plan.SpeedLevel) +
                                       ", " + value("ProductsCapacityProgress", plan.CapacityLevel) + ", " +
                                       value("BanknotePackCostProgress", plan.IncomeLevel) + "}");
  }

  void ExpectTutorialsAreOver() const {
    const FarmView& view = game->Ledger.View();
    const auto& profile = view.Player->Owner().GetScene()->GetContainer().Get<StepsCompletedProfile>();
    for (const LinearTutorial* tutorial : view.All<LinearTutorial>())
      EXPECT_THAT(profile.CompletedTutorials, testing::Contains(tutorial->SaveId()));
  }

  void Tell() {
    if (!_isVerbose || Time::UnscaledNow() < _nextTelling) return;
    _nextTelling = Time::UnscaledNow() + 1;
    std::printf("%.0f %s\n", Time::UnscaledNow(), game->Farmer.Tell().c_str());
  }

  const bool _isVerbose = std::getenv("QUILLMOOR_VERBOSE");
  double _nextTelling = 0;
};

// One test for each farm, so that they can run in parallel.
class FarmPlayThrough : public PlayThrough, public ::testing::WithParamInterface<FarmPlan> {};

TEST_P(FarmPlayThrough, IsFinishedAtAGoodPaceWithBalancedBooks) {
  ASSERT_NO_FATAL_FAILURE(StartAt(GetParam()));
  PlayFarm(GetParam());
}

INSTANTIATE_TEST_SUITE_P(Each, FarmPlayThrough, testing::ValuesIn(Plans), testing::PrintToStringParamName());

// The tests above start each farm from a written save; this one carries a real save from farm to farm.
TEST_F(PlayThrough, FromAnEmptyFolderEveryFarmIsFinishedInTurn) {
  ASSERT_NO_FATAL_FAILURE(StartAt(Plans[0]));
  for (const FarmPlan& plan : Plans) ASSERT_NO_FATAL_FAILURE(PlayFarm(plan));
}

// Three workers, two cash boxes, and a bot that keeps abandoning its jobs.
TEST_F(FarmTest, NoGoodsOrMoneyAreLostWithWorkersAndAnErraticPlayer) {
  AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({
    "RxBoughtObjects": ["Farm1/Well", "Farm1/WheatField", "Farm1/Desk1", "Farm1/PumpkinField", "Farm1/Desk2"],
    "GalleriesProgress": {
      "Farm1/WheatField": {"UpgradesProgress": {"FarmGardensCount": {"Value": 3}, "FarmGardenGrowthTime": {"Value": 3}}},
      "Farm1/PumpkinField": {"UpgradesProgress": {"FarmGardensCount": {"Value": 3}, "FarmGardenGrowthTime": {"Value": 2}}},
      "MarketGallery": {"UpgradesProgress": {
        "WorkersCount": {"Value": 3}, "WorkersCapacity": {"Value": 2}, "WorkersSpeed": {"Value": 2}}}},
    "PlayerUpgradesSaveData": {"MovementSpeedProgress": {"Value": 2}, "ProductsCapacityProgress": {"Value": 2}}
  })");
  // Keeps the earnings goal out of reach, so that the bot stays on this farm.
  AtomicFile::Write(File("profiles/GoalsProfile.json"), R"({"AccumulatedCurrencies": {"Money": {"Value": -1000000}}})");
  PlayedFarm game(Options());
  game.Farmer.BecomeErratic();
  game.Play(15 * 60);
  std::printf("%s", game.Ledger.Summary().c_str());
  EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
}

}  // namespace
}  // namespace Tidewell
