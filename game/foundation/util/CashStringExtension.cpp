/*
 * Divides an amount by 1000 until it is below 1000, rounds it to one decimal and appends the
 * suffix for the number of divisions.
 */
#include "game/foundation/util/CashStringExtension.h"

#include "engine/core/Decimal.h"
#include "engine/core/Rounding.h"

namespace Tidewell {

using Engine::Decimal;

std::string CashStringExtension::ToStringAsFormattedView(std::int32_t value, bool showPlusSignIfPositive) {
  static constexpr const char* Suffixes[] = {"", "K", "M", "B", "T", "Qa", "Qi"};
  const std::string sign = value < 0 ? "-" : showPlusSignIfPositive ? "+" : "";
  const std::int64_t magnitude = std::abs(std::int64_t{value});  // 64 bits, because -INT32_MIN overflows
  if (magnitude < 1000) return sign + std::to_string(magnitude);

  int power = 0;
  Decimal shown = magnitude;
  // 12,345 takes one division to 12.345 and ends as 12.3K. The largest int32 takes three and ends
  // as 2.1B, so the index stays within the suffixes.
  while (shown >= 1000) {
    shown = shown / 1000;
    ++power;
  }
  // Ties go to the even digit: 1,250 gives 1.2K and 1,350 gives 1.4K.
  shown = Engine::Round::HalfToEven(shown, 1);
  if (shown >= 1000) {  // 999,950 rounds up to 1M
    shown = shown / 1000;
    ++power;
  }
  return sign + shown.ToText() + Suffixes[power];
}

}  // namespace Tidewell
