#pragma once
#include "engine/core/Decimal.h"
#include "engine/core/EnumNames.h"

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

// A type-erased argument of Format(): a number, to which a format specifier applies, or a string.
class FormatArgument {
 public:
  FormatArgument(bool value) : _text(value ? "True" : "False") {}
  template <std::integral T>
  FormatArgument(T value) : _text(std::to_string(value)), _number(static_cast<std::int64_t>(value)), _isNumber(true) {}
  FormatArgument(float value);
  FormatArgument(double value);
  FormatArgument(Decimal value) : _text(value.ToText()), _number(value), _isNumber(true) {}
  FormatArgument(std::string_view value) : _text(value) {}
  FormatArgument(const std::string& value) : _text(value) {}
  FormatArgument(const char* value) : _text(value ? value : "") {}
  template <NamedEnum E>
  FormatArgument(E value) : _text(EnumName(value)) {}
  template <class T>
    requires requires(const T& value) { std::string(value.ToText()); }
  FormatArgument(const T& value) : _text(value.ToText()) {}

  // Appends the value formatted with the specifier `form`. Returns false if the specifier is invalid.
  bool Append(std::string_view form, std::string& text) const;

 private:
  std::string _text;
  Decimal _number;
  bool _isNumber = false;
};

// Replaces positional placeholders ("{0} of {1}"). A number may have a format specifier after a colon:
// "{0:0.0}" gives "57.5" or "3.0" (# in place of 0 marks an optional digit); "{0:F1}" is the same; "{0:N0}" groups
// thousands; "{0:D2}" pads with zeros; "{0:X}" is hexadecimal. "{{" and "}}" are literal braces.
// Format strings come from data and translations, so an invalid one does not throw: it is returned unchanged.
std::string FormatText(std::string_view format, std::initializer_list<FormatArgument> arguments);

template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
  return FormatText(format, {FormatArgument(arguments)...});
}

}  // namespace Engine
