#pragma once
#include "engine/core/Decimal.h"

#include <cmath>
#include <cstdint>
#include <limits>

// Conversions to integers with an explicit rounding mode, because prices, capacities and rewards each round differently
// and a cast would hide which. Results saturate at the limits of the integer type; NaN gives 0.
namespace Engine::Round {

namespace Detail {

template <class Whole, class Number>
Whole Fit(Number whole) {
  // max() may not be representable as a float, but max() + 1 is a power of two and always is.
  constexpr Number End = static_cast<Number>(std::numeric_limits<Whole>::max() / 2 + 1) * 2;
  if (!(whole < End)) return whole == whole ? std::numeric_limits<Whole>::max() : Whole{};
  if (whole <= -End) return std::numeric_limits<Whole>::min();
  return static_cast<Whole>(whole);
}

// Quotient (truncated towards zero) and remainder.
struct Parts {
  __int128 Whole, Rest;
  explicit Parts(Decimal value, __int128 unit = Decimal::One)
      : Whole(value.Units() / unit), Rest(value.Units() % unit) {}
};

template <class Whole>
Whole Fit(__int128 whole) {
  if (whole > std::numeric_limits<Whole>::max()) return std::numeric_limits<Whole>::max();
  if (whole < std::numeric_limits<Whole>::min()) return std::numeric_limits<Whole>::min();
  return static_cast<Whole>(whole);
}

inline __int128 AwayFromZero(Parts parts, __int128 unit) {
  __int128 left = parts.Rest < 0 ? -parts.Rest : parts.Rest;
  return left * 2 < unit ? parts.Whole : parts.Whole + (parts.Rest < 0 ? -1 : 1);
}
inline __int128 ToEven(Parts parts, __int128 unit) {
  __int128 left = parts.Rest < 0 ? -parts.Rest : parts.Rest;
  return left * 2 == unit && parts.Whole % 2 == 0 ? parts.Whole : AwayFromZero(parts, unit);
}
inline __int128 UnitOf(int places) {
  __int128 unit = Decimal::One;
  for (; places > 0; --places) unit /= 10;
  return unit;
}

}  // namespace Detail

// 2.5 becomes 3, -2.5 becomes -3.
template <class Whole = int, std::floating_point Number>
Whole HalfAwayFromZero(Number value) {
  return Detail::Fit<Whole>(std::round(value));
}
template <class Whole = int>
Whole HalfAwayFromZero(Decimal value) {
  return Detail::Fit<Whole>(Detail::AwayFromZero(Detail::Parts(value), Decimal::One));
}

// 2.5 becomes 2, 3.5 becomes 4.
template <class Whole = int, std::floating_point Number>
Whole HalfToEven(Number value) {
  Number below = std::floor(value), over = value - below;
  bool up = over > Number(0.5) || (over == Number(0.5) && std::fmod(below, Number(2)) != 0);
  return Detail::Fit<Whole>(up ? below + 1 : below);
}
template <class Whole = int>
Whole HalfToEven(Decimal value) {
  return Detail::Fit<Whole>(Detail::ToEven(Detail::Parts(value), Decimal::One));
}

// Drops the fraction: 2.9 becomes 2, -2.9 becomes -2.
template <class Whole = int, std::floating_point Number>
Whole Truncate(Number value) {
  return Detail::Fit<Whole>(std::trunc(value));
}
template <class Whole = int>
Whole Truncate(Decimal value) {
  return Detail::Fit<Whole>(Detail::Parts(value).Whole);
}

// Down: -2.1 becomes -3.
template <class Whole = int, std::floating_point Number>
Whole Floor(Number value) {
  return Detail::Fit<Whole>(std::floor(value));
}
template <class Whole = int>
Whole Floor(Decimal value) {
  Detail::Parts parts(value);
  return Detail::Fit<Whole>(parts.Whole - (parts.Rest < 0 ? 1 : 0));
}

// Up: 2.1 becomes 3.
template <class Whole = int, std::floating_point Number>
Whole Ceil(Number value) {
  return Detail::Fit<Whole>(std::ceil(value));
}
template <class Whole = int>
Whole Ceil(Decimal value) {
  Detail::Parts parts(value);
  return Detail::Fit<Whole>(parts.Whole + (parts.Rest > 0 ? 1 : 0));
}

// Rounds to `places` decimal places (0 to 12).
inline Decimal HalfAwayFromZero(Decimal value, int places) {
  __int128 unit = Detail::UnitOf(places);
  return Decimal::FromUnits(Detail::AwayFromZero(Detail::Parts(value, unit), unit) * unit);
}
inline Decimal HalfToEven(Decimal value, int places) {
  __int128 unit = Detail::UnitOf(places);
  return Decimal::FromUnits(Detail::ToEven(Detail::Parts(value, unit), unit) * unit);
}

}  // namespace Engine::Round
