#pragma once
#include <string>

namespace Tidewell {

struct TimerFormatter {
  // The two largest units at most: "1d 4h", "3m 20s", "5s".
  static std::string MakeTimerText(float totalSeconds);
};

}  // namespace Tidewell
