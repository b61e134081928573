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
    StartLoading(day, error);
    _clock->Follow();
    return _clock->Now();
  }
  // Starts a run that has not reached its first frame.
  void StartLoading(double day, double error) {
    End();
    _machine = {Today + day * Day + error, 1000 + day * Day};
    _clock.emplace(folder.Path(), LaunchOptions(), [this] { return _machine; });
  }
  // Corrects the clock during the run by `correction` seconds, and lets `passed` seconds pass until the next frame.
  double Continue(double passed, double correction = 0) {
    _machine.Wall += passed + correction;
    _machine.Uptime += passed;
    _clock->Follow();
    return _clock->Now();
  }
  void End() {
    if (_clock) _clock->Save();
    _clock.reset();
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
  // Also on the day on which the real date passes the wrong one.
  for (int day = 3; day < 400; ++day) ASSERT_DOUBLE_EQ(Start(day), ahead + (day - 2) * Day);
}

TEST_F(RunClockTest, DaysBeginTogetherWithTheMachinesAgainAfterARunOnAClockThatWasAhead) {
  constexpr struct {
    const char* Clock;
    double WrongDay, Error, NextDay, LaterDay;
  } cases[] = {{"a year ahead", 1.5, Year, 2.4, 3.1},
               {"in the first run of all", 0, Year + 0.25 * Day, 1.1, 2.6},
               {"before a long absence", 1.5, Year, 2.4, 14.9},
               {"some days ahead", 1.5, 5.3 * Day, 2.9, 4.1}};
  for (const auto& [clock, wrongDay, error, nextDay, laterDay] : cases) {
    SCOPED_TRACE(clock);
    if (wrongDay > 0) Start(0);
    Start(wrongDay, error);
    Start(nextDay);
    const double daysAhead = (Start(laterDay) - Today) / Day - laterDay;
    EXPECT_GE(daysAhead, 1);
    EXPECT_NEAR(daysAhead, std::round(daysAhead), 0.001);
    End();
    std::filesystem::remove(LastRun());
  }
}

TEST_F(RunClockTest, DateThatAMachineWithoutABatteryStartsOnTakesTheGameNoFurtherAhead) {
  Start(0, Year);
  for (double day = 1; day < 10; day += 0.25) {
    Start(day, -25 * Year - day * Day);
    const double ahead = Continue(10, 25 * Year + day * Day) - (Today + day * Day + 10);
    ASSERT_LE(ahead, Year) << "on day " << day;
  }
}

// Plays all sequences of five runs, one a day, with every kind of clock.
TEST_F(RunClockTest, NoSequenceOfWrongClocksCostsADayAfterwardsOrGivesAYearTwice) {
  constexpr struct {
    const char* Name;
    double Error, Correction;
  } Clocks[] = {{"right", 0, 0},
                {"ahead", Year, 0},
                {"behind", -Year, 0},
                {"ahead, put right", Year, -Year},
                {"behind, put right", -Year, Year}};
  constexpr int Runs = 5, Sequences = 5 * 5 * 5 * 5 * 5;
  for (int sequence = 0; sequence < Sequences && !HasFailure(); ++sequence) {
    std::string names;
    double last = 0;
    bool wasPutRight = false;
    for (int day = 0, rest = sequence; day < Runs; ++day, rest /= 5) {
      const auto& clock = Clocks[rest % 5];
      names += std::string(clock.Name) + "; ";
      SCOPED_TRACE(names);
      const double start = Start(day, clock.Error);
      const double end = Continue(3600, clock.Correction);
      const bool isPutRight = clock.Error + clock.Correction == 0;
      const double real = Today + day * Day + 3600;

      EXPECT_GE(start, last);
      EXPECT_GE(end, start + 3600);
      if (isPutRight) EXPECT_GE(end, real);
      if (wasPutRight && isPutRight) EXPECT_GT(std::floor(end / Day), std::floor(last / Day)) << "a new day";
      // A change between two wrong times may each time be taken for an absence, which counts a day.
      EXPECT_LE(end, real + Year + day * Day);
      last = end;
      wasPutRight = isPutRight;
    }
    End();
    std::filesystem::remove(LastRun());
  }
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

  EXPECT_DOUBLE_EQ(Continue(1, -Year), ahead + 1) << "it never runs backwards";
  EXPECT_DOUBLE_EQ(Continue(60), ahead + 61);
}

TEST_F(RunClockTest, ClockThatIsPutRightBeforeTheFirstFrameIsFollowed) {
  StartLoading(0, -25 * Year);
  EXPECT_DOUBLE_EQ(Continue(1, 25 * Year), Today + 1) << "the first run of all";
  StartLoading(3, -25 * Year);
  EXPECT_DOUBLE_EQ(Continue(1, 25 * Year), Today + 3 * Day + 1);
  EXPECT_DOUBLE_EQ(Continue(60), Today + 3 * Day + 61);
}

TEST_F(RunClockTest, ChosenTimeInThePastIsKept) {
  LaunchOptions options;
  options.Clock = Today - Year;
  MachineTime machine{Today, 1000};
  RunClock clock(folder.Path(), options, [&] { return machine; });
  machine = {Today + Year, 1005};
  clock.Follow();
  machine = {Today + Year + 60, 1065};
  clock.Follow();
  EXPECT_DOUBLE_EQ(clock.Now(), Today - Year + 60);
  machine = {Today + 70, 1075};
  clock.Follow();
  EXPECT_DOUBLE_EQ(clock.Now(), Today - Year + 70) << "the machine's clock was corrected";
}

TEST_F(RunClockTest, NotesOfEarlierVersionsStillCount) {
  const auto text = [](double time) { return DateTime::FromUnixSeconds(time).ToText() + " "; };
  const std::string game = text(Today + Year);
  for (const std::string& note : {game, game + text(Today) + game + game}) {
    AtomicFile::Write(LastRun(), note + "     ");

    EXPECT_DOUBLE_EQ(Start(0), Today + Year) << note;
    EXPECT_DOUBLE_EQ(Start(1), Today + Year + Day) << note;
    End();
  }
}

TEST_F(RunClockTest, NoteWithAnImpossibleDateIsIgnored) {
  AtomicFile::Write(LastRun(), DateTime::Utc(9999, 12, 31, 23, 59, 59).ToText());

  EXPECT_DOUBLE_EQ(Start(0), Today);
  EXPECT_DOUBLE_EQ(Start(1), Today + Day);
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
