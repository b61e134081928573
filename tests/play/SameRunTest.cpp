#include <regex>

#include "framework/core/network/InternetTime.h"
#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

// Removes DebugStopwatch lines, whose values and order depend on the machine, and the random device identifier.
std::string WithoutMeasuredTimes(const std::string& said) {
  static const std::regex measured("(^|\n)(--)*Elapsed=[^\n]*|[0-9a-f]{32}");
  return std::regex_replace(said, measured, "");
}

TEST_F(PlayedGame, SameSeedAndInputGiveTheSameLog) {
  const std::string script =
      "until 30 Load Module From Scene gameplay\nwait 1\nwalk 2 5\nwait 4\nwalk -3.5 4\nwait 5\nprint player\n"
      "tap Player\nwait 1\ntap Close\nwalk 0 0\nwait 20\nprint player\nprint money\nprint objects\nprint tasks\n";
  const auto run = [&](const char* data) {
    InternetTime::Forget();  // the clock correction is process-wide
    return WithoutMeasuredTimes(
        Play(script, {"--data", folder / data, "--seed", "7", "--clock", "2026-06-15T12:00:00Z"}));
  };
  const std::string first = run("one");
  EXPECT_GT(first.size(), 1000u);
  EXPECT_EQ(first, run("two"));
}

}  // namespace
}  // namespace Tidewell
