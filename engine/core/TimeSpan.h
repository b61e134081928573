#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// A signed duration in 100 ns ticks. Arithmetic saturates.
class TimeSpan {
 public:
  static constexpr std::int64_t TicksPerSecond = 10'000'000;

  constexpr TimeSpan() = default;
  static constexpr TimeSpan FromTicks(std::int64_t ticks) { return TimeSpan(ticks); }
  // Rounds to whole milliseconds, half away from zero. Saturates on overflow; NaN gives zero.
  static TimeSpan FromSeconds(double seconds);
  static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
  static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
  static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

  // Format "[-][d.]hh:mm:ss[.fffffff]", e.g. "1.02:03:04.5000000". On failure returns false and leaves `span`
  // unchanged.
  static bool Parse(std::string_view text, TimeSpan& span);
  std::string ToText() const;

  constexpr std::int64_t Ticks() const { return _ticks; }
  constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
  constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
  // Components, not totals: 26 hours gives Days() 1 and Hours() 2.
  constexpr int Days() const { return static_cast<int>(_ticks / TicksPerSecond / 86400); }
  constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerSecond / 3600 % 24); }
  constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerSecond / 60 % 60); }
  constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(_ticks / (TicksPerSecond / 1000) % 1000); }

  friend TimeSpan operator+(TimeSpan a, TimeSpan b);
  friend TimeSpan operator-(TimeSpan a, TimeSpan b);
  friend constexpr TimeSpan operator-(TimeSpan a) { return TimeSpan(a._ticks == INT64_MIN ? INT64_MAX : -a._ticks); }
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;

 private:
  constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}
  std::int64_t _ticks = 0;
};

}  // namespace Engine
