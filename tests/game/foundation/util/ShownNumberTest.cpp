/*
 * Checks the texts for amounts and durations against tables of limits, where rounding or a change
 * of unit could go wrong.
 */
#include "game/foundation/util/CashStringExtension.h"
#include "game/foundation/util/TimerFormatter.h"

namespace Tidewell {
namespace {

TEST(ShownNumberTests, AmountsAreAbbreviatedToOneDecimal) {
  struct Case {
    std::int32_t value;
    std::string text;
  };
  // Rounding comes before the choice of unit: 999,950 becomes 1000.0K and so 1M, while 999,949
  // stays 999.9K. A final .0 is dropped.
  for (const auto& [value, text] : {Case{0, "0"},
                                    {999, "999"},
                                    {1'000, "1K"},
                                    {1'050, "1K"},  // halves go to the even digit
                                    {1'051, "1.1K"},
                                    {1'150, "1.2K"},
                                    {1'250, "1.2K"},
                                    {12'345, "12.3K"},
                                    {999'949, "999.9K"},
                                    {999'950, "1M"},
                                    {1'234'567, "1.2M"},
                                    {999'999'999, "1B"},
                                    {INT32_MAX, "2.1B"}}) {
    EXPECT_EQ(CashStringExtension::ToStringAsFormattedView(value), text);
    EXPECT_EQ(CashStringExtension::ToStringAsFormattedView(value, true), "+" + text);
    // Zero is left out, as -0 is 0 and gets a plus sign.
    if (value > 0) EXPECT_EQ(CashStringExtension::ToStringAsFormattedView(-value, true), "-" + text);
  }
  // This value has no positive counterpart in 32 bits, so the loop, which negates its cases,
  // cannot cover it.
  EXPECT_EQ(CashStringExtension::ToStringAsFormattedView(INT32_MIN), "-2.1B");
}

TEST(ShownNumberTests, DurationsShowAtMostTwoUnits) {
  constexpr float Minute = 60, Hour = 3600, Day = 86400;
  struct Case {
    float seconds;
    const char* text;
  };
  // A second unit appears only if it is the next smaller one and not zero: an hour and a second is
  // 1h. The rest is cut, not rounded, so a second short of a day is 23h 59m. 59.9996 s, however,
  // counts as a full minute.
  for (const auto& [seconds, text] : {Case{-0.01f, "0s"},
                                      {0, "0s"},
                                      {59.4f, "59s"},
                                      {59.9996f, "1m"},
                                      {Minute, "1m"},
                                      {Minute + 1, "1m 1s"},
                                      {Hour + 1, "1h"},
                                      {Hour + Minute + 1, "1h 1m"},
                                      {Day - 1, "23h 59m"},
                                      {Day + Hour, "1d 1h"},
                                      {2 * Day + 5 * Minute, "2d"}}) {
    EXPECT_EQ(TimerFormatter::MakeTimerText(seconds), text) << seconds;
  }
}

}  // namespace
}  // namespace Tidewell
