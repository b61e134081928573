#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// Fixed-point number with 12 decimal places, for money: 50 * 1.15 is exactly 57.5.
// Arithmetic saturates at about +-1e26.
class Decimal {
 public:
  constexpr Decimal() = default;
  constexpr Decimal(int value) : _units(static_cast<__int128>(value) * One) {}
  constexpr Decimal(std::int64_t value) : _units(static_cast<__int128>(value) * One) {}
  // Rounds to 7 (float) or 15 (double) significant digits, so that 1.15f becomes exactly 1.15. NaN becomes 0.
  explicit Decimal(float value);
  explicit Decimal(double value);

  static bool Parse(std::string_view text, Decimal& value);
  // Without trailing zeros: "57.5".
  std::string ToText() const;

  // For conversion to an integer see Rounding.h.
  double ToDouble() const;
  float ToFloat() const { return static_cast<float>(ToDouble()); }

  friend Decimal operator+(Decimal a, Decimal b);
  friend Decimal operator-(Decimal a, Decimal b);
  friend Decimal operator*(Decimal a, Decimal b);
  // Throws std::domain_error if b is zero.
  friend Decimal operator/(Decimal a, Decimal b);
  friend Decimal operator-(Decimal a) { return Decimal() - a; }
  Decimal& operator+=(Decimal other) { return *this = *this + other; }
  Decimal& operator-=(Decimal other) { return *this = *this - other; }
  Decimal& operator*=(Decimal other) { return *this = *this * other; }
  Decimal& operator/=(Decimal other) { return *this = *this / other; }
  friend constexpr auto operator<=>(Decimal, Decimal) = default;

  static constexpr int Places = 12;
  static constexpr std::int64_t One = 1'000'000'000'000;
  // The raw value, in units of 1e-12.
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
