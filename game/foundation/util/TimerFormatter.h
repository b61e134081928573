#pragma once
#include <string>

namespace Tidewell {

struct TimerFormatter {
  // Formats a duration with at most its two largest units: "1d 4h", "3m 20s", "5s".
  static std::string MakeTimerText(float totalSeconds);
};

}  // namespace Tidewell
