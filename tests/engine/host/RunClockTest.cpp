#include "engine/host/RunClock.h"

#include <gtest/gtest.h>

#include "engine/core/DateTime.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

constexpr double Day = 86400, Week = 7 * Day, Year = 365 * Day;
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
  for (int day = 5; day < 400; day += 3) ASSERT_DOUBLE_EQ(Start(day), ahead + (day - 2) * Day);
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

TEST_F(RunClockTest, ClockThatIsWrongAtEachStartTakesTheGameNoFurtherAhead) {
  constexpr struct {
    const char* Clock;
    double FirstDay, Error;  // of the first wrong start
    bool IsSameDateEachTime;
  } cases[] = {{"without a battery", 20, -2500 * Day, true}, {"ahead by the same time", 1.95, 10.4 * Day, false}};
  for (const auto& [clock, firstDay, firstError, isSameDateEachTime] : cases) {
    SCOPED_TRACE(clock);
    Start(0, isSameDateEachTime ? firstError : 0);
    Start(1);
    Start(firstDay, firstError);
    for (double day = 21; day < 30; day += 0.25) {
      const double error = isSameDateEachTime ? firstError - (day - firstDay) * Day + day * 60 : firstError;
      Start(day, error);
      const double lead = Continue(10, -error) - (Today + day * Day + 10);
      ASSERT_LE(lead, std::max(firstError, 0.0) + Day) << "on day " << day;
    }
    End();
    std::filesystem::remove(LastRun());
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
    std::optional<double> rightLead;  // over the right time, unless the clock was ahead since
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
      if (wasPutRight && clock.Error == 0) EXPECT_DOUBLE_EQ(start, last + Day - 3600);
      if (wasPutRight && isPutRight) EXPECT_GE(end, last + Day);
      // Changes between three different times may each be taken for a week's absence.
      EXPECT_LE(end, real + Year + day * Week);
      if (clock.Error > 0) rightLead.reset();
      if (isPutRight) {
        if (rightLead) EXPECT_LE(end - real, *rightLead) << "a clock that is only behind adds no lead";
        rightLead = end - real;
      }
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

TEST_F(RunClockTest, LeadStaysWhatItWasWhenTheClockIsBehindAtEverySecondStart) {
  for (const double lead : {600.0, Year}) {
    SCOPED_TRACE(lead);
    Start(0, lead);
    Start(0.0005);
    for (double day = 0.001; day < 40; day += day < 0.01 ? 0.001 : 1) {
      // A dead battery takes the clock back to the same date each time.
      for (const double start : {day, day + 0.0003}) {
        Start(start, -25 * Year - start * Day);
        Continue(10);
      }
      ASSERT_NEAR(Start(day + 0.0006), Today + day * Day + lead, 1000) << "on day " << day;
    }
    End();
    std::filesystem::remove(LastRun());
  }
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
