#pragma once
#include "engine/core/Decimal.h"
#include "engine/core/EnumNames.h"

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

// A value on its way into a text: a number, which can be written in several forms, or a text.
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

  // False for a form that doesn't exist.
  bool Append(std::string_view form, std::string& text) const;

 private:
  std::string _text;
  Decimal _number;
  bool _isNumber = false;
};

// Fills "{0} of {1}", and writes numbers in the form that stands behind a colon:
//   {0:0.0}   57.5 as "57.5", 3 as "3.0"; with # in place of a 0 the digit only stands where it is needed
//   {0:F1}    the same; {0:N0} also groups thousands, {0:D2} fills up with zeros, {0:X} is hexadecimal
// Braces of the text itself are doubled. These texts come from data and translations: one that can't be filled is
// returned as it stands, for people to see.
std::string FormatText(std::string_view format, std::initializer_list<FormatArgument> arguments);

template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
  return FormatText(format, {FormatArgument(arguments)...});
}

}  // namespace Engine
