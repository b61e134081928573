/*
 * Turns seconds into short text by finding the largest non-zero unit and adding the next smaller
 * one.
 */
#include "game/foundation/util/TimerFormatter.h"

#include "engine/core/Rounding.h"
#include "engine/core/TimeSpan.h"

namespace Tidewell {

std::string TimerFormatter::MakeTimerText(float totalSeconds) {
  constexpr std::int64_t TicksPerMillisecond = 10'000;
  // Rounded to whole milliseconds before splitting, so 59.9996 becomes 60000 and reads "1m", not
  // "59s".
  const auto milliseconds = Round::HalfAwayFromZero<std::int64_t>(double(totalSeconds) * 1000);
  const TimeSpan time = TimeSpan::FromTicks(milliseconds * TicksPerMillisecond);

  auto text = [](int large, char largeUnit, int small, char smallUnit) {
    std::string result = std::to_string(large) + largeUnit;
    // A zero second unit is left out: 3605 seconds is "1h", the 5 seconds being dropped.
    if (small > 0) result += " " + std::to_string(small) + smallUnit;
    return result;
  };
  if (time.Days() > 0) return text(time.Days(), 'd', time.Hours(), 'h');
  if (time.Hours() > 0) return text(time.Hours(), 'h', time.Minutes(), 'm');
  if (time.Minutes() > 0) return text(time.Minutes(), 'm', time.Seconds(), 's');
  return std::to_string(time.Seconds()) + 's';
}

}  // namespace Tidewell
