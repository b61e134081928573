#include "engine/host/RunClock.h"

#include <gtest/gtest.h>

#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(RunClockTest, RunAfterAKillContinuesFromTheLastNoteEvenIfItsTextIsShorter) {
  constexpr double Start = 4'000'000'000;
  const TemporaryFolder folder;
  LaunchOptions first, next;
  first.Clock = Start + 0.125;
  next.ClockAhead = 10;
  RunClock killed(folder.Path(), first);

  killed.Advance(59.875);

  EXPECT_DOUBLE_EQ(RunClock(folder.Path(), next).Now(), Start + 70);
}

}  // namespace
}  // namespace Engine
