#pragma once
#include <charconv>
#include <cmath>
#include <optional>
#include <string>

#include "engine/core/Text.h"

namespace Zolt::Utilities {

// Parses a number typed into a field: surrounding white space, a leading sign and, for floating-point types, a decimal
// comma are allowed. Returns nothing for other text and for values that are not finite or do not fit T.
template <class T>
std::optional<T> ParseTypedNumber(std::string text) {
  if constexpr (std::is_floating_point_v<T>) std::ranges::replace(text, ',', '.');
  std::string_view digits = Engine::TrimText(text);
  if (digits.starts_with('+') && !digits.starts_with("+-")) digits.remove_prefix(1);
  T value{};
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
  if (error != std::errc{} || end != digits.data() + digits.size() || !std::isfinite(value)) return {};
  return value;
}

}  // namespace Zolt::Utilities
