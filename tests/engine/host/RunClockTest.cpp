#include "engine/host/RunClock.h"

#include <gtest/gtest.h>

#include "engine/core/DateTime.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

constexpr double Day = 86400, Year = 365 * Day;
constexpr double Today = 1'800'000'000;

// Runs of the game on a machine whose clock the test sets.
class RunClockTest : public ::testing::Test {
 protected:
  // Starts a run when `day` days have passed, on a clock that is wrong by `error` seconds. Returns the game's time.
  double Start(double day, double error = 0) {
    _clock.reset();
    _machine = {Today + day * Day + error, 1000 + day * Day};
    _clock.emplace(folder.Path(), LaunchOptions(), [this] { return _machine; });
    _clock->Follow();
    return _clock->Now();
  }
  // Corrects the clock during the run by `correction` seconds, and lets `passed` seconds pass until the next frame.
  double Continue(double passed, double correction = 0) {
    _machine.Wall += passed + correction;
    _machine.Uptime += passed;
    _clock->Follow();
    return _clock->Now();
  }
  std::string LastRun() const { return folder / DataFolder::LastRun; }

  TemporaryFolder folder;

 private:
  MachineTime _machine;
  std::optional<RunClock> _clock;
};

TEST_F(RunClockTest, RunAfterAKillContinuesFromTheLastNoteEvenIfItsTextIsShorter) {
  constexpr double Start = 4'000'000'000;
  LaunchOptions first, next;
  first.Clock = Start + 0.125;
  next.ClockAhead = 10;
  RunClock killed(folder.Path(), first);

  killed.Advance(59.875);

  EXPECT_DOUBLE_EQ(RunClock(folder.Path(), next).Now(), Start + 70);
}

TEST_F(RunClockTest, DaysPassAgainAfterARunOnAClockThatWasAhead) {
  Start(0);
  const double ahead = Start(1, Year);
  EXPECT_DOUBLE_EQ(ahead, Today + Day + Year);

  EXPECT_DOUBLE_EQ(Start(2), ahead) << "it never runs backwards";
  for (int day = 3; day < 6; ++day) EXPECT_DOUBLE_EQ(Start(day), ahead + (day - 2) * Day);
}

TEST_F(RunClockTest, ARunOnAClockThatWasBehindDoesNotTakeTheGameAhead) {
  Start(0);
  EXPECT_DOUBLE_EQ(Start(1, -Year), Today) << "it never runs backwards";
  EXPECT_DOUBLE_EQ(Continue(60), Today + 60);

  for (int day = 2; day < 5; ++day) EXPECT_DOUBLE_EQ(Start(day), Today + day * Day);
}

TEST_F(RunClockTest, ClockThatIsPutRightDuringTheRunIsFollowedWithoutTheEarlierLead) {
  Start(0);
  EXPECT_DOUBLE_EQ(Start(1, -26 * Year), Today);
  EXPECT_DOUBLE_EQ(Continue(1, 26 * Year), Today + Day + 1);
  EXPECT_DOUBLE_EQ(Continue(8 * 3600), Today + Day + 1 + 8 * 3600) << "the machine slept";
  const double ahead = Continue(1, Year);

  EXPECT_DOUBLE_EQ(Continue(1, -Year), ahead) << "it never runs backwards";
  EXPECT_DOUBLE_EQ(Continue(60), ahead + 60);
}

TEST_F(RunClockTest, NoteOfAnEarlierVersionStillCounts) {
  AtomicFile::Write(LastRun(), DateTime::FromUnixSeconds(Today + Year).ToText() + "     ");

  EXPECT_DOUBLE_EQ(Start(0), Today + Year);
  EXPECT_DOUBLE_EQ(Start(1), Today + Year + Day);
}

TEST_F(RunClockTest, LinkInPlaceOfTheNoteIsReplaced) {
  AtomicFile::Write(folder / "elsewhere", "kept");
  std::filesystem::create_symlink(folder / "elsewhere", LastRun());

  Start(0);

  EXPECT_EQ(AtomicFile::Read(folder / "elsewhere"), "kept");
  EXPECT_TRUE(std::filesystem::is_regular_file(std::filesystem::symlink_status(LastRun())));
}

}  // namespace
}  // namespace Engine
