#pragma once
#include "engine/core/TimeSpan.h"

namespace Engine {

// A moment, counted from the first of January of the year 1. A default one is that very day and means "never".
// There is no "now" here: what time it is only the host knows.
class DateTime {
 public:
  // Whether the moment is known to be universal time. Files keep the difference: a "Z" at the end, or none.
  enum class Kind : std::uint8_t { Unspecified, Utc };

  constexpr DateTime() = default;
  static constexpr DateTime FromTicks(std::int64_t ticks, Kind kind = Kind::Utc) { return DateTime(ticks, kind); }
  // Days beyond the month's end, hours beyond the day's end and so on run over into the next.
  static DateTime Utc(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static DateTime FromUnixSeconds(double seconds);

  // "2026-12-26T05:33:32.5Z". An offset such as "+02:00" is worked in, giving universal time.
  static bool Parse(std::string_view text, DateTime& moment);
  std::string ToText() const;
  // The date in the head of a web answer: "Sat, 26 Dec 2026 05:33:32 GMT".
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
  int Millisecond() const;
  // Sunday is 0.
  int DayOfWeek() const;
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
