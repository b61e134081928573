/*
 * Converts between calendar dates, text, Unix time and one count of ticks since 0001-01-01.
 * Parse() and ParseHttp() run a Scanner over the text, check its sticky error flag once at the
 * end, and only then hand the fields to Utc(), where DayNumber() turns the date into days. The
 * accessors go the other way: they divide the ticks, and std::chrono recovers year, month and day.
 * Parsing and adding keep the result within the years 1 to 9999, but Utc() checks no ranges.
 */
#include "engine/core/DateTime.h"

#include "engine/core/Text.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <cstdio>

namespace Engine {
namespace {

constexpr std::int64_t TicksPerSecond = TimeSpan::TicksPerSecond;
constexpr std::int64_t TicksPerDay = TicksPerSecond * 86400;
constexpr std::int64_t UnixDay = 719162;                                  // days from 0001-01-01 to 1970-01-01
constexpr std::int64_t LastTick = (UnixDay + 2932897) * TicksPerDay - 1;  // the end of the year 9999

// Months above 12 carry into the year: month 14 of 2023 becomes February 2024. The day is added as
// a plain count to the first of the month, so April 31 gives May 1. Parsers must therefore reject
// such days themselves.
std::int64_t DayNumber(int year, int month, int day) {
  year += (month - 1) / 12;
  month = (month - 1) % 12 + 1;
  std::chrono::year_month_day first{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                    std::chrono::day(1)};
  return std::chrono::sys_days(first).time_since_epoch().count() + UnixDay + day - 1;
}

std::chrono::year_month_day CalendarDay(std::int64_t ticks) {
  return std::chrono::sys_days(std::chrono::days(ticks / TicksPerDay - UnixDay));
}

// Sequential parser with a sticky error flag: after one mismatch, Done() returns false.
class Scanner {
 public:
  explicit Scanner(std::string_view text) : _rest(text) {}

  // Reads exactly `digits` digits. A failure returns 0, which may lie below `lowest`, so results
  // mean nothing until Done() has returned true.
  int Number(std::size_t digits, int lowest, int highest) {
    int number = 0;
    if (_rest.size() < digits) return Fail();
    for (std::size_t i = 0; i < digits; ++i) {
      if (!IsDigit(_rest[i])) return Fail();
      number = number * 10 + (_rest[i] - '0');
    }
    _rest.remove_prefix(digits);
    return number < lowest || number > highest ? Fail() : number;
  }
  // Reads fractional seconds as ticks. Digits finer than a tick are ignored.
  std::int64_t Fraction() {
    // Each digit is worth a tenth of the one before: "25" adds 2/10 and 5/100 of a second. Once
    // the unit has been divided down to 0, further digits are consumed but add nothing.
    std::int64_t ticks = 0, unit = TicksPerSecond / 10;
    if (_rest.empty() || !IsDigit(_rest[0])) return Fail();
    for (; !_rest.empty() && IsDigit(_rest[0]); _rest.remove_prefix(1), unit /= 10) ticks += (_rest[0] - '0') * unit;
    return ticks;
  }
  // A mismatch consumes nothing and sets no error, so callers can probe for optional parts.
  bool Take(std::string_view expected) {
    if (!_rest.starts_with(expected)) return false;
    _rest.remove_prefix(expected.size());
    return true;
  }
  void Need(std::string_view expected) {
    if (!Take(expected)) Fail();
  }
  template <std::size_t N>
  int OneOf(const std::array<std::string_view, N>& names) {
    for (std::size_t i = 0; i < N; ++i) {
      if (Take(names[i])) return static_cast<int>(i);
    }
    return Fail();
  }
  bool Done() const { return !_failed && _rest.empty(); }
  bool AtEnd() const { return _rest.empty(); }

 private:
  static bool IsDigit(char c) { return c >= '0' && c <= '9'; }
  int Fail() {
    _failed = true;
    return 0;
  }
  std::string_view _rest;
  bool _failed = false;
};

bool IsDayOfMonth(int year, int month, int day) {
  return std::chrono::year_month_day(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                     std::chrono::day(static_cast<unsigned>(day)))
      .ok();
}

}  // namespace

DateTime DateTime::Utc(int year, int month, int day, int hour, int minute, int second) {
  // Widening the hour first makes the whole sum 64-bit. Hour 24 simply runs into the next day.
  std::int64_t seconds = (static_cast<std::int64_t>(hour) * 60 + minute) * 60 + second;
  return DateTime(DayNumber(year, month, day) * TicksPerDay + seconds * TicksPerSecond, Kind::Utc);
}

DateTime DateTime::FromUnixSeconds(double seconds) {
  return DateTime(UnixDay * TicksPerDay, Kind::Utc) + TimeSpan::FromSeconds(seconds);
}

double DateTime::ToUnixSeconds() const { return static_cast<double>(_ticks - UnixDay * TicksPerDay) / TicksPerSecond; }

bool DateTime::Parse(std::string_view text, DateTime& moment) {
  Scanner scan(TrimText(text));
  int year = scan.Number(4, 1, 9999);
  scan.Need("-");
  int month = scan.Number(2, 1, 12);
  scan.Need("-");
  int day = scan.Number(2, 1, 31);
  int hour = 0, minute = 0, second = 0;
  std::int64_t fraction = 0, offset = 0;
  Kind kind = Kind::Unspecified;
  if (!scan.AtEnd()) {
    if (!scan.Take(" ")) scan.Need("T");
    hour = scan.Number(2, 0, 23);
    scan.Need(":");
    minute = scan.Number(2, 0, 59);
    if (scan.Take(":")) {
      second = scan.Number(2, 0, 59);
      if (scan.Take(".")) fraction = scan.Fraction();
    }
    if (scan.Take("Z")) {
      kind = Kind::Utc;
    } else if (!scan.AtEnd()) {
      // Without a minus sign, a plus sign is mandatory, so any other trailing text fails here.
      int sign = scan.Take("-") ? -1 : 1;
      if (sign > 0) scan.Need("+");
      // The offset is counted in minutes, and its colon is optional: "+02:30" and "+0230" both
      // give 150.
      offset = scan.Number(2, 0, 14) * 60;
      scan.Take(":");
      offset = sign * (offset + scan.Number(2, 0, 59));
      kind = Kind::Utc;
    }
  }
  // Done() comes first, because after a failed scan the fields may hold placeholder zeros. The day
  // check then rejects dates such as 2023-02-29.
  if (!scan.Done() || !IsDayOfMonth(year, month, day)) return false;

  // Subtracting the offset gives UTC: 01:00+02:30 becomes 22:30 of the previous day. This can
  // leave the supported range at either end, hence the check below. `moment` is written only on
  // success.
  std::int64_t ticks = Utc(year, month, day, hour, minute, second)._ticks + fraction - offset * 60 * TicksPerSecond;
  if (ticks < 0 || ticks > LastTick) return false;
  moment = DateTime(ticks, kind);
  return true;
}

std::string DateTime::ToText() const {
  char text[80];
  int length = std::snprintf(text, sizeof text, "%04d-%02d-%02dT%02d:%02d:%02d", Year(), Month(), Day(), Hour(),
                             Minute(), Second());
  // Zero padding to seven places keeps each digit's weight, and trailing zeros are then cut:
  // 2500000 prints as ".25". The cutting loop stops because the fraction is not zero here.
  if (int fraction = static_cast<int>(_ticks % TicksPerSecond)) {
    length += std::snprintf(text + length, sizeof text - length, ".%07d", fraction);
    while (text[length - 1] == '0') --length;
  }
  std::string result(text, length);
  return _kind == Kind::Utc ? result + 'Z' : result;
}

bool DateTime::ParseHttp(std::string_view text, DateTime& moment) {
  static constexpr std::array<std::string_view, 7> Days{"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
  static constexpr std::array<std::string_view, 12> Months{"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                           "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
  Scanner scan(TrimText(text));
  // The weekday must be a known name, but it is not compared with the date.
  scan.OneOf(Days);
  scan.Need(", ");
  int day = scan.Number(2, 1, 31);
  scan.Need(" ");
  int month = scan.OneOf(Months) + 1;
  scan.Need(" ");
  int year = scan.Number(4, 1, 9999);
  scan.Need(" ");
  int hour = scan.Number(2, 0, 23);
  scan.Need(":");
  int minute = scan.Number(2, 0, 59);
  scan.Need(":");
  int second = scan.Number(2, 0, 60);  // a leap second
  scan.Need(" GMT");
  if (!scan.Done() || !IsDayOfMonth(year, month, day)) return false;
  // Second 60 is stored as 59, so that the moment does not slip into the next minute.
  moment = Utc(year, month, day, hour, minute, std::min(second, 59));
  return true;
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(_ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).day())); }
int DateTime::Hour() const { return static_cast<int>(_ticks / (TicksPerSecond * 3600) % 24); }
int DateTime::Minute() const { return static_cast<int>(_ticks / (TicksPerSecond * 60) % 60); }
int DateTime::Second() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
DateTime DateTime::Date() const { return DateTime(_ticks - _ticks % TicksPerDay, _kind); }

DateTime operator+(DateTime moment, TimeSpan span) {
  // Saturate at the years 1 and 9999, because dates outside that range cannot be formatted.
  TimeSpan sum = TimeSpan::FromTicks(moment._ticks) + span;
  return DateTime(std::clamp<std::int64_t>(sum.Ticks(), 0, LastTick), moment._kind);
}

}  // namespace Engine
