#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// A number with twelve exact decimal places, for money: 50 * 1.15 is 57.5 and not a little less.
// Results beyond its range (about 10 to the power of 26) stay at the end of it.
class Decimal {
 public:
  constexpr Decimal() = default;
  constexpr Decimal(int value) : _units(static_cast<__int128>(value) * One) {}
  constexpr Decimal(std::int64_t value) : _units(static_cast<__int128>(value) * One) {}
  // Configured numbers mean what was written: the seven digits that a float keeps, or the fifteen of a double.
  explicit Decimal(float value);
  explicit Decimal(double value);

  static bool Parse(std::string_view text, Decimal& value);
  // As short as it goes: "57.5".
  std::string ToText() const;

  // Rounding to whole numbers has several ways, each with a name in Rounding.h.
  double ToDouble() const;
  float ToFloat() const { return static_cast<float>(ToDouble()); }

  friend Decimal operator+(Decimal a, Decimal b);
  friend Decimal operator-(Decimal a, Decimal b);
  friend Decimal operator*(Decimal a, Decimal b);
  // Fails with std::domain_error when b is zero.
  friend Decimal operator/(Decimal a, Decimal b);
  friend Decimal operator-(Decimal a) { return Decimal() - a; }
  Decimal& operator+=(Decimal other) { return *this = *this + other; }
  Decimal& operator-=(Decimal other) { return *this = *this - other; }
  Decimal& operator*=(Decimal other) { return *this = *this * other; }
  Decimal& operator/=(Decimal other) { return *this = *this / other; }
  friend constexpr auto operator<=>(Decimal, Decimal) = default;

  static constexpr int Places = 12;
  static constexpr std::int64_t One = 1'000'000'000'000;
  // The number in units of its last place.
  constexpr __int128 Units() const { return _units; }
  static constexpr Decimal FromUnits(__int128 units) {
    Decimal value;
    value._units = units;
    return value;
  }

 private:
  __int128 _units = 0;
};

}  // namespace Engine
