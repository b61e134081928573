/*
 * Converts durations between seconds, text and ticks, and adds and subtracts them without wrapping
 * around. Parse and ToText share one layout, in which the sign applies to the whole value and the
 * fraction has a resolution of one tick. Values beyond 64 bits end at INT64_MIN or INT64_MAX.
 */
#include "engine/core/TimeSpan.h"

#include "engine/core/Text.h"

#include <charconv>
#include <cmath>
#include <cstdio>

namespace Engine {
namespace {

constexpr std::int64_t TicksPerMillisecond = TimeSpan::TicksPerSecond / 1000;

bool ParseDigits(std::string_view text, std::int64_t& number) {
  // from_chars would accept a minus sign, so "1:-5" has to be refused here.
  if (text.empty() || text.front() < '0' || text.front() > '9') return false;
  auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc{} && rest == text.data() + text.size();
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
  double milliseconds = std::round(seconds * 1000);
  if (std::isnan(milliseconds)) return {};
  // Converting a double outside the range of int64 is undefined, so the limits are tested before
  // the cast. In range, 0.0625 s is 62.5 ms, rounded to 63 ms or 630,000 ticks.
  constexpr double Most = static_cast<double>(INT64_MAX / TicksPerMillisecond);
  if (milliseconds >= Most) return TimeSpan(INT64_MAX);
  if (milliseconds <= -Most) return TimeSpan(INT64_MIN);
  return TimeSpan(static_cast<std::int64_t>(milliseconds) * TicksPerMillisecond);
}

bool TimeSpan::Parse(std::string_view text, TimeSpan& span) {
  text = TrimText(text);
  bool negative = text.starts_with('-');
  if (negative) text.remove_prefix(1);

  std::vector<std::string_view> parts = SplitText(text, ':');
  // Two parts are hours and minutes: "1:30" is 90 minutes.
  if (parts.size() != 2 && parts.size() != 3) return false;

  std::int64_t days = 0, hours = 0, minutes = 0, seconds = 0, ticks = 0;
  if (std::size_t point = parts[0].find('.'); point != std::string_view::npos) {
    if (!ParseDigits(parts[0].substr(0, point), days)) return false;
    parts[0].remove_prefix(point + 1);
  }
  if (!ParseDigits(parts[0], hours) || !ParseDigits(parts[1], minutes)) return false;
  if (parts.size() == 3) {
    if (std::size_t point = parts[2].find('.'); point != std::string_view::npos) {
      std::string fraction(parts[2].substr(point + 1));
      if (fraction.empty() || fraction.size() > 7) return false;
      // Padding on the right turns the digits into ticks: "5" becomes "5000000", half a second.
      fraction.resize(7, '0');
      if (!ParseDigits(fraction, ticks)) return false;
      parts[2] = parts[2].substr(0, point);
    }
    if (!ParseDigits(parts[2], seconds)) return false;
  }
  // The limit on days keeps the sum below in 64 bits: 10,000,000 days are 8.64e18 ticks, and
  // INT64_MAX is about 9.22e18. 26 hours must be written "1.02:00:00".
  if (days > 10'000'000 || hours > 23 || minutes > 59 || seconds > 59) return false;

  ticks += (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * TicksPerSecond;
  span = TimeSpan(negative ? -ticks : ticks);
  return true;
}

std::string TimeSpan::ToText() const {
  // Negated as unsigned, because INT64_MIN has no positive counterpart in int64.
  std::uint64_t ticks = _ticks < 0 ? 0 - static_cast<std::uint64_t>(_ticks) : static_cast<std::uint64_t>(_ticks);
  std::uint64_t seconds = ticks / TicksPerSecond, fraction = ticks % TicksPerSecond;
  char clock[32], parts[16];
  std::snprintf(clock, sizeof clock, "%02d:%02d:%02d", static_cast<int>(seconds / 3600 % 24),
                static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
  std::snprintf(parts, sizeof parts, ".%07d", static_cast<int>(fraction));
  std::string text = _ticks < 0 ? "-" : "";
  if (seconds >= 86400) text += std::to_string(seconds / 86400) + '.';
  text += clock;
  if (fraction) text += parts;
  return text;
}

TimeSpan operator+(TimeSpan a, TimeSpan b) {
  std::int64_t sum = 0;
  // A sum overflows only if both signs are equal, so the sign of `b` tells the direction.
  if (__builtin_add_overflow(a._ticks, b._ticks, &sum)) sum = b._ticks < 0 ? INT64_MIN : INT64_MAX;
  return TimeSpan(sum);
}

TimeSpan operator-(TimeSpan a, TimeSpan b) {
  std::int64_t difference = 0;
  // A difference overflows only if the signs differ, so subtracting a negative `b` went past the
  // top.
  if (__builtin_sub_overflow(a._ticks, b._ticks, &difference)) difference = b._ticks < 0 ? INT64_MAX : INT64_MIN;
  return TimeSpan(difference);
}

}  // namespace Engine
