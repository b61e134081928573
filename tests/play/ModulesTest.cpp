#include "tests/play/PlayedGame.h"
#include "tests/play/map/MapTutorialSave.h"

namespace Tidewell {
namespace {

const std::string Farm = "until 30 Load Module From Scene gameplay\nwait 1\n";
const std::string Map = "until 30 Load Module From Scene map\nwait 1\n";

TEST_F(PlayedGame, SwitchingBetweenFarmAndMapLeaksNothing) {
  PutSave("StepsCompletedProfile", MapTutorialCompleted);
  // "saved" waits for the thread that writes the saves, whose buffers would count or not by the machine's speed.
  const std::string count = "print saved\nprint objects\nprint tasks\nprint bytes\n";
  std::string script = Farm + "wait 60\n";  // long enough to cache the template of every kind of visitor
  for (int i = 0; i < 50; ++i) script += "finish GoToMap\n" + Map + "tap ToFarm\n" + Farm + count;
  const std::string said = Play(script);

  const auto objects = Printed(said, "objects"), tasks = Printed(said, "tasks"), bytes = Printed(said, "bytes");
  ASSERT_EQ(objects.size(), 50u);
  constexpr std::size_t Settled = 3;  // by this round everything that loads lazily is cached
  for (std::size_t i = Settled + 1; i < objects.size(); ++i) {
    EXPECT_EQ(objects[i], objects[Settled]);
    EXPECT_EQ(tasks[i], tasks[Settled]);
    EXPECT_LT(bytes[i], bytes[Settled] + 16 * 1024) << "it may shrink: unused templates are released";
  }
}

TEST_F(PlayedGame, KillDuringTheMoveToTheNextFarmLeavesOneFarmOrTheOther) {
  int moved = 0;
  for (const double seconds : {0.0, 0.28, 0.3, 0.32, 0.4, 1.2, 2.5, 40.0}) {
    PutSave("Common", R"({"LevelsPassedCount": {"Value": 0}})");
    PutSave("CurrencyProfile", R"({"CurrentGoldValue": 500, "CurrentHardCurrencyValue": 3})");
    PutSave("PlayerProgressProfile", R"({"GoToNextLevel": false})");
    PlayUntilKilled(Farm + "finish GoToNextFarm\nwait " + std::to_string(seconds) + "\nkill");
    const std::string said = Play(Farm + "print farm\nprint money\nprint crystals");
    const long farm = Printed(said, "farm").at(0);
    moved += farm == 2;
    EXPECT_TRUE(farm == 1 || farm == 2) << farm;
    EXPECT_EQ(Printed(said, "money").at(0), farm == 1 ? 500 : 0) << "killed after " << seconds << " seconds";
    EXPECT_EQ(Printed(said, "crystals").at(0), 3);
  }
  EXPECT_GT(moved, 3);
}

}  // namespace
}  // namespace Tidewell
