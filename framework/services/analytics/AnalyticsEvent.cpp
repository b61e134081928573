/*
 * Turns event parameters into JSON text and keeps the list of declared event types. A value is a
 * variant that ToJson visits, and nested maps lead back to ToJson through ObjectText. Declarations
 * enter the list when constructed and leave it when destroyed.
 */
#include "framework/services/analytics/AnalyticsEvent.h"

#include <charconv>

#include "engine/data/JsonValue.h"

namespace Zolt::Core {

namespace {

std::string Quoted(const std::string& text) {
  return JsonValue::Of(std::string_view(text)).ToText(JsonLayout::Compact);
}

// "3" becomes "3.0", while "0.25" stays as it is.
std::string WithDecimalPoint(std::string number) { return number.find('.') == number.npos ? number + ".0" : number; }

// A template, so that a float is written with its own shortest digits: 0.1f gives "0.1", but
// converted to double first it would give "0.10000000149011612".
template <std::floating_point T>
std::string ShortestText(T number) {
  if (!std::isfinite(number)) return "null";  // JSON has no such numbers
  char text[400];                             // enough for any double without an exponent
  return WithDecimalPoint({text, std::to_chars(text, std::end(text), number, std::chars_format::fixed).ptr});
}

std::string ObjectText(const AnalyticsValue::Map& map) {
  std::string text = "{";
  // A size above 1 means that something already follows the brace, so only later entries get a
  // comma: {"a":1,"b":2.5}.
  for (auto& [key, value] : map) text += (text.size() > 1 ? "," : "") + Quoted(key) + ":" + value.ToJson();
  return text + "}";
}

// A local static exists as soon as the first declaration asks for it, whichever source file is
// initialized first. It also outlives static declarations, whose destructors still use it.
std::vector<const AnalyticsEventAttribute*>& Declared() {
  static std::vector<const AnalyticsEventAttribute*> all;
  return all;
}

}  // namespace

// Copies of the value share this one map.
AnalyticsValue::AnalyticsValue(Map map) : _value(std::make_shared<Map>(std::move(map))) {}

// The equality operator compares this text, so a float 1 equals a double 1 ("1.0") but not an
// integer 1 ("1").
std::string AnalyticsValue::ToJson() const {
  struct Writer {
    std::string operator()(std::monostate) const { return "null"; }
    std::string operator()(bool value) const { return value ? "true" : "false"; }
    std::string operator()(std::int64_t number) const { return std::to_string(number); }
    std::string operator()(float number) const { return ShortestText(number); }
    std::string operator()(double number) const { return ShortestText(number); }
    std::string operator()(const Decimal& number) const { return WithDecimalPoint(number.ToText()); }
    std::string operator()(const std::string& text) const { return Quoted(text); }
    std::string operator()(const std::shared_ptr<Map>& map) const { return ObjectText(*map); }
  };
  return std::visit(Writer{}, _value);
}

std::string AnalyticsValue::ToText() const {
  const auto* text = std::get_if<std::string>(&_value);
  return text ? *text : ToJson();
}

double AnalyticsValue::ToNumber() const {
  return std::visit(
      []<class T>(const T& value) -> double {
        // Booleans count as arithmetic in C++ and are excluded by name, so true gives 0, as does
        // the text "12".
        if constexpr (std::is_same_v<T, Decimal>)
          return value.ToDouble();
        else if constexpr (std::is_arithmetic_v<T> && !std::is_same_v<T, bool>)
          return static_cast<double>(value);
        else
          return 0;
      },
      _value);
}

AnalyticsEventAttribute::AnalyticsEventAttribute(std::string name, std::vector<std::string> keys, bool isUnique,
                                                 const std::string& overrideName)
    : Name(std::move(name)),
      OverrideName(overrideName.empty() ? Name : overrideName),
      Keys(std::move(keys)),
      IsUnique(isUnique) {
  // Inserting at the upper bound keeps the list sorted and puts a repeated name after the earlier
  // one. The list holds addresses, so a declaration must not move.
  Declared().insert(std::ranges::upper_bound(Declared(), Name, {}, &AnalyticsEventAttribute::Name), this);
}

AnalyticsEventAttribute::~AnalyticsEventAttribute() { std::erase(Declared(), this); }

const std::vector<const AnalyticsEventAttribute*>& AnalyticsEventAttribute::All() { return Declared(); }

std::string ListParams(const AnalyticsValue::Map& parameters) {
  if (parameters.IsEmpty()) return "Empty\n";
  std::string text;
  for (const auto& [key, value] : parameters) text += key + ": " + value.ToJson() + "\n";
  return text;
}

// The event keeps a pointer to its declaration, which has to outlive it. With keys a and b and one
// value, only a is added.
AnalyticsEvent::AnalyticsEvent(const AnalyticsEventAttribute& attribute, std::initializer_list<AnalyticsValue> values)
    : _attribute(&attribute) {
  std::size_t index = 0;
  for (const AnalyticsValue& value : values) AddParam(attribute.Keys.at(index++), value);
}

std::string AnalyticsEvent::ToText() const {
  return Name() + " (" + TypeName(typeid(*this)) + ") with params:\n" + ListParams(_parameters);
}

std::string AnalyticsEvent::ToString() const { return "\"" + Name() + "\" " + ObjectText(_parameters); }

}  // namespace Zolt::Core
