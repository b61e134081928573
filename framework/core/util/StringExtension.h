/*
 * Shortens UTF-8 text without splitting a character and appends text on a condition.
 */
#pragma once
#include <string>
#include <string_view>

namespace Zolt::Utilities {

class StringExtension {
 public:
  // Returns the first `maxLength` UTF-8 characters.
  static std::string Truncate(std::string_view value, std::size_t maxLength) {
    std::size_t characters = 0;
    for (std::size_t i = 0; i < value.size(); ++i) {
      const bool isBeginning = (value[i] & 0xC0) != 0x80;
      // Stops where the next character begins: with a limit of 1, "éa" is cut at byte 2, after
      // both bytes of "é".
      if (isBeginning && characters++ == maxLength) return std::string(value.substr(0, i));
    }
    return std::string(value);
  }
  static std::string& AppendIf(std::string& builder, bool condition, std::string_view value) {
    return condition ? builder.append(value) : builder;
  }
};

}  // namespace Zolt::Utilities
