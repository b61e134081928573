#include "engine/core/Format.h"

#include "engine/core/Rounding.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

template <class T>
std::string ShortestText(T value) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  char room[64];
  return std::string(room, std::to_chars(room, room + sizeof room, value).ptr);
}

// Minimum and maximum digit counts of a formatted number.
struct Digits {
  int Whole = 1;
  int LeastFraction = 0;
  int MostFraction = 0;
  bool Grouped = false;
};

std::string WriteDigits(Decimal number, const Digits& digits) {
  std::string text = Round::HalfAwayFromZero(number, digits.MostFraction).ToText();
  bool negative = text.starts_with('-');
  if (negative) text.erase(0, 1);

  std::size_t point = text.find('.');
  std::string whole = text.substr(0, point);
  std::string fraction = point == std::string::npos ? "" : text.substr(point + 1);
  if (whole == "0") whole.clear();
  if (static_cast<int>(whole.size()) < digits.Whole) whole.insert(0, digits.Whole - whole.size(), '0');
  if (static_cast<int>(fraction.size()) < digits.LeastFraction) fraction.resize(digits.LeastFraction, '0');
  if (digits.Grouped) {
    for (int at = static_cast<int>(whole.size()) - 3; at > 0; at -= 3) whole.insert(at, 1, ',');
  }
  return (negative ? "-" : "") + whole + (fraction.empty() ? "" : "." + fraction);
}

// "F1", "N0", "D2", "X"
bool AppendByLetter(Decimal number, std::string_view form, std::string& text) {
  int count = -1;
  if (form.size() > 1) {
    auto [rest, error] = std::from_chars(form.data() + 1, form.data() + form.size(), count);
    if (error != std::errc{} || rest != form.data() + form.size() || count < 0 || count > Decimal::Places) return false;
  }
  switch (form[0]) {
    case 'F':
    case 'f':
    case 'N':
    case 'n': {
      int places = count < 0 ? 2 : count;
      text += WriteDigits(number, {1, places, places, form[0] == 'N' || form[0] == 'n'});
      return true;
    }
    case 'D':
    case 'd': text += WriteDigits(number, {std::max(count, 1), 0, 0}); return true;
    case 'X':
    case 'x': {
      char room[32];
      auto end = std::to_chars(room, room + sizeof room, Round::Truncate<std::int64_t>(number), 16).ptr;
      std::string digits(room, end);
      if (form[0] == 'X') std::transform(digits.begin(), digits.end(), digits.begin(), ::toupper);
      if (static_cast<int>(digits.size()) < count) digits.insert(0, count - digits.size(), '0');
      text += digits;
      return true;
    }
    default: return false;
  }
}

// "0.0", "#,##0", "0.##%": digit placeholders with an optional literal prefix and suffix.
bool AppendByPattern(Decimal number, std::string_view form, std::string& text) {
  std::size_t first = form.find_first_of("0#.");
  if (first == std::string_view::npos) return false;
  std::size_t last = form.find_last_of("0#.");
  Digits digits{0};
  bool behindPoint = false;
  for (char c : form.substr(first, last - first + 1)) {
    if (c == '.')
      behindPoint = true;
    else if (c == ',')
      digits.Grouped = true;
    else if (c != '0' && c != '#')
      return false;
    else if (!behindPoint)
      digits.Whole += c == '0' || digits.Whole > 0;
    else if (++digits.MostFraction; c == '0')
      digits.LeastFraction = digits.MostFraction;
  }
  if (digits.MostFraction > Decimal::Places) return false;
  text += form.substr(0, first);
  text += WriteDigits(number, digits);
  text += form.substr(last + 1);
  return true;
}

}  // namespace

FormatArgument::FormatArgument(float value) : _text(ShortestText(value)), _number(value), _isNumber(true) {}
FormatArgument::FormatArgument(double value) : _text(ShortestText(value)), _number(value), _isNumber(true) {}

bool FormatArgument::Append(std::string_view form, std::string& text) const {
  if (form.empty() || !_isNumber) {
    text += _text;
    return true;
  }
  return AppendByLetter(_number, form, text) || AppendByPattern(_number, form, text);
}

std::string FormatText(std::string_view format, std::initializer_list<FormatArgument> arguments) {
  std::string text;
  for (std::size_t at = 0; at < format.size(); ++at) {
    char c = format[at];
    if (c != '{' && c != '}') {
      text += c;
      continue;
    }
    if (at + 1 < format.size() && format[at + 1] == c) {
      text += c;
      ++at;
      continue;
    }
    std::size_t end = format.find('}', at);
    if (c == '}' || end == std::string_view::npos) return std::string(format);

    std::string_view place = format.substr(at + 1, end - at - 1);
    std::size_t colon = place.find(':');
    std::string_view index = place.substr(0, colon);
    std::string_view form = colon == std::string_view::npos ? "" : place.substr(colon + 1);
    std::size_t number = 0;
    auto [rest, error] = std::from_chars(index.data(), index.data() + index.size(), number);
    if (error != std::errc{} || rest != index.data() + index.size() || number >= arguments.size() ||
        !arguments.begin()[number].Append(form, text)) {
      return std::string(format);
    }
    at = end;
  }
  return text;
}

}  // namespace Engine
