#pragma once
#include "engine/core/TimeSpan.h"

namespace Engine {

// A point in time, in 100 ns ticks since 0001-01-01. The default value (tick 0) means "never". Arithmetic saturates at
// the years 1 and 9999. For the current time use Time::UtcNow().
class DateTime {
 public:
  // Whether the value is known to be UTC. Serialized as a trailing "Z"; ignored by comparisons.
  enum class Kind : std::uint8_t { Unspecified, Utc };

  constexpr DateTime() = default;
  static constexpr DateTime FromTicks(std::int64_t ticks, Kind kind = Kind::Utc) { return DateTime(ticks, kind); }
  // Out-of-range fields carry over: hour 25 is 01:00 on the next day.
  static DateTime Utc(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static DateTime FromUnixSeconds(double seconds);

  // ISO 8601, e.g. "2026-12-26T05:33:32.5Z". An offset such as "+02:00" is converted to UTC. On failure returns false
  // and leaves `moment` unchanged.
  static bool Parse(std::string_view text, DateTime& moment);
  std::string ToText() const;
  // Parses an HTTP Date header: "Sat, 26 Dec 2026 05:33:32 GMT".
  static bool ParseHttp(std::string_view text, DateTime& moment);

  constexpr std::int64_t Ticks() const { return _ticks; }
  constexpr Kind GetKind() const { return _kind; }
  constexpr bool IsNever() const { return _ticks == 0; }
  double ToUnixSeconds() const;

  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const;
  int Minute() const;
  int Second() const;
  // The same day at midnight.
  DateTime Date() const;

  friend DateTime operator+(DateTime moment, TimeSpan span);
  friend DateTime operator-(DateTime moment, TimeSpan span) { return moment + -span; }
  friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan::FromTicks(a._ticks - b._ticks); }
  DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  friend constexpr bool operator==(DateTime a, DateTime b) { return a._ticks == b._ticks; }
  friend constexpr auto operator<=>(DateTime a, DateTime b) { return a._ticks <=> b._ticks; }

 private:
  constexpr DateTime(std::int64_t ticks, Kind kind) : _ticks(ticks), _kind(kind) {}
  std::int64_t _ticks = 0;
  Kind _kind = Kind::Unspecified;
};

}  // namespace Engine
