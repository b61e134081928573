/*
 * Parses dotted version text into a list of numbers, which the defaulted comparison then orders;
 * the constructor turns a failed parse into an exception.
 */
#include "framework/core/app/VersionNumber.h"

#include <charconv>
#include <stdexcept>
#include <string>

#include "engine/core/Text.h"

namespace Zolt::Core {

VersionNumber::VersionNumber(std::string_view text) {
  if (!Parse(text, *this)) throw std::runtime_error('"' + std::string(text) + "\" is no version number");
}

bool VersionNumber::Parse(std::string_view text, VersionNumber& version) {
  const auto parts = Engine::SplitText(text, '.');
  if (parts.size() < 2 || parts.size() > 4) return false;
  std::vector<int> numbers;
  for (std::string_view part : parts) {
    int number = -1;
    const auto [end, error] = std::from_chars(part.data(), part.data() + part.size(), number);
    // from_chars stops at the first character that doesn't fit, so "1.2b" fails the end check;
    // "1.-2" fails the sign check, and an overflowing number sets the error.
    if (error != std::errc{} || end != part.data() + part.size() || number < 0) return false;
    numbers.push_back(number);
  }
  // Assigned only after each part has passed, so a failed parse leaves `version` unchanged.
  version._parts = std::move(numbers);
  return true;
}

}  // namespace Zolt::Core
