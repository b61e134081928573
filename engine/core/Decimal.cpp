#include "engine/core/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace Engine {
namespace {

using Wide = __int128;
using Unsigned = unsigned __int128;
constexpr Wide Most = ~(static_cast<Wide>(1) << 127);

Wide Add(Wide a, Wide b) {
  Wide sum = 0;
  if (__builtin_add_overflow(a, b, &sum)) return b < 0 ? -Most : Most;
  return sum;
}

Unsigned Magnitude(Wide value) { return value < 0 ? -static_cast<Unsigned>(value) : static_cast<Unsigned>(value); }

// Multiplies without signs: on ARM, clang leaves the check of a signed product to a function that libgcc doesn't have.
Wide Multiply(Wide a, Wide b) {
  const bool negative = (a < 0) != (b < 0);
  Unsigned product = 0;
  if (__builtin_mul_overflow(Magnitude(a), Magnitude(b), &product) || product > Magnitude(Most) + negative)
    return negative ? -Most : Most;
  return static_cast<Wide>(negative ? -product : product);
}

// a / b, rounded half to even.
Wide DivideRounded(Wide a, Wide b) {
  Wide quotient = a / b, rest = a % b;
  Wide left = rest < 0 ? -rest : rest, size = b < 0 ? -b : b;
  if (left > size - left || (left == size - left && quotient % 2 != 0)) quotient += (a < 0) == (b < 0) ? 1 : -1;
  return quotient;
}

template <class Number>
Decimal FromDigits(Number value, int digits) {
  if (std::isnan(value)) return {};
  if (std::isinf(value)) return Decimal::FromUnits(value < 0 ? -Most : Most);
  char text[64];
  auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, digits - 1).ptr;
  Decimal result;
  Decimal::Parse(std::string_view(text, end), result);
  return result;
}

}  // namespace

Decimal::Decimal(float value) : Decimal(FromDigits(value, 7)) {}
Decimal::Decimal(double value) : Decimal(FromDigits(value, 15)) {}

bool Decimal::Parse(std::string_view text, Decimal& value) {
  const char* at = text.data();
  const char* end = at + text.size();
  bool negative = at != end && *at == '-';
  if (negative) ++at;

  // Collect the digits as one integer; `point` is its decimal exponent.
  Wide digits = 0;
  long point = 0;
  bool any = false, fraction = false, dropped = false;
  for (; at != end && ((*at >= '0' && *at <= '9') || (*at == '.' && !fraction)); ++at) {
    if (*at == '.') {
      fraction = true;
      continue;
    }
    any = true;
    if (digits < Most / 100) {
      digits = digits * 10 + (*at - '0');
      if (fraction) --point;
    } else {
      dropped = dropped || *at != '0';
      if (!fraction) ++point;
    }
  }
  if (!any) return false;
  if (at != end && (*at == 'e' || *at == 'E')) {
    ++at;
    if (at != end && *at == '+') ++at;
    int exponent = 0;
    auto [rest, error] = std::from_chars(at, end, exponent);
    if (error != std::errc{}) return false;
    at = rest;
    point += exponent;
  }
  if (at != end) return false;

  point += Places;
  for (; point > 0 && digits != 0 && digits != Most; --point) digits = Multiply(digits, 10);
  if (point < -40) digits = 0;
  if (point < 0) {
    Wide unit = 1;
    for (; point < -1 && digits != 0; ++point) {
      dropped = dropped || digits % 10 != 0;
      digits /= 10;
    }
    unit = 10;
    // A 5 followed by dropped non-zero digits is above the midpoint, so it rounds up.
    digits = digits % 10 == 5 && dropped ? digits / 10 + 1 : DivideRounded(digits, unit);
  }
  value = FromUnits(negative ? -digits : digits);
  return true;
}

std::string Decimal::ToText() const {
  Unsigned left = Magnitude(_units);
  std::string text;
  for (int place = 0; left != 0 || place <= Places; ++place, left /= 10) {
    if (place == Places && !text.empty()) text += '.';
    char digit = static_cast<char>('0' + static_cast<int>(left % 10));
    if (place >= Places || digit != '0' || !text.empty()) text += digit;
  }
  if (_units < 0) text += '-';
  std::reverse(text.begin(), text.end());
  return text;
}

double Decimal::ToDouble() const {
  // Convert via text: dividing two rounded doubles would not give the nearest double.
  std::string text = ToText();
  double value = 0;
  std::from_chars(text.data(), text.data() + text.size(), value);
  return value;
}

Decimal operator+(Decimal a, Decimal b) { return Decimal::FromUnits(Add(a._units, b._units)); }
Decimal operator-(Decimal a, Decimal b) { return Decimal::FromUnits(Add(a._units, -b._units)); }

Decimal operator*(Decimal a, Decimal b) {
  // Multiply the integer and fractional parts separately, so that amounts in the billions do not overflow.
  Wide whole = a._units / Decimal::One, fraction = a._units % Decimal::One;
  return Decimal::FromUnits(Add(Multiply(whole, b._units), DivideRounded(Multiply(fraction, b._units), Decimal::One)));
}

Decimal operator/(Decimal a, Decimal b) {
  if (b._units == 0) throw std::domain_error("a decimal was divided by zero");
  Wide whole = a._units / b._units, rest = a._units % b._units;
  return Decimal::FromUnits(Add(Multiply(whole, Decimal::One), DivideRounded(Multiply(rest, Decimal::One), b._units)));
}

}  // namespace Engine
