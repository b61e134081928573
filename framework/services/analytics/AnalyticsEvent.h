#pragma once
#include <variant>

#include "engine/core/Decimal.h"
#include "engine/core/OrderedMap.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// The value of an event parameter or user property: null, a boolean, a number, a text or a nested map.
class AnalyticsValue {
 public:
  using Map = OrderedMap<std::string, AnalyticsValue>;

  AnalyticsValue() = default;
  AnalyticsValue(std::nullptr_t) {}
  template <std::integral T>
  AnalyticsValue(T number) {
    _value.emplace<std::conditional_t<std::is_same_v<T, bool>, bool, std::int64_t>>(number);
  }
  AnalyticsValue(float number) : _value(number) {}
  AnalyticsValue(double number) : _value(number) {}
  AnalyticsValue(Decimal number) : _value(number) {}
  AnalyticsValue(const char* text) : _value(std::string(text)) {}
  AnalyticsValue(std::string text) : _value(std::move(text)) {}
  AnalyticsValue(Map map);
  template <class T>
  AnalyticsValue(const std::optional<T>& value) {
    if (value) *this = AnalyticsValue(*value);
  }

  // Compact. Numbers that are not integers always have a decimal point.
  std::string ToJson() const;
  // A text as it is; anything else as its JSON.
  std::string ToText() const;
  // 0 for anything but a number.
  double ToNumber() const;
  friend bool operator==(const AnalyticsValue& a, const AnalyticsValue& b) { return a.ToJson() == b.ToJson(); }

 private:
  std::variant<std::monostate, bool, std::int64_t, float, double, Decimal, std::string, std::shared_ptr<Map>> _value;
};

struct AnalyticsConstants {
  // Reserved: every driver appends this parameter.
  static constexpr const char* PlayerTime = "game_time";
};

struct EventNames {
  std::string Name;
  std::string OverrideName;  // what the attribution driver sends; equals Name unless declared otherwise
};

// The declaration of one event type. Each type defines one as its static member `Attribute`, which registers itself.
class AnalyticsEventAttribute {
 public:
  AnalyticsEventAttribute(std::string name, std::vector<std::string> keys, bool isUnique = false,
                          const std::string& overrideName = {});
  ~AnalyticsEventAttribute();
  AnalyticsEventAttribute(const AnalyticsEventAttribute&) = delete;

  // Every declared event type, sorted by name.
  static const std::vector<const AnalyticsEventAttribute*>& All();

  const std::string Name;
  const std::string OverrideName;       // Name if none was given
  const std::vector<std::string> Keys;  // of the type's parameters
  const bool IsUnique;                  // reported at most once per installation
};

// Base class of analytics events. A derived constructor passes its type's declaration and the parameters' values.
class AnalyticsEvent {
 public:
  // `values` are in the order of the declared keys; the last keys may have none. Throws std::out_of_range if there are
  // more values than keys.
  explicit AnalyticsEvent(const AnalyticsEventAttribute& attribute, std::initializer_list<AnalyticsValue> values = {});
  virtual ~AnalyticsEvent() = default;

  const std::string& Name() const { return _attribute->Name; }
  EventNames Names() const { return {_attribute->Name, _attribute->OverrideName}; }
  bool IsUnique() const { return _attribute->IsUnique; }
  template <class T>
  static EventNames GetName() {
    return {T::Attribute.Name, T::Attribute.OverrideName};
  }
  template <class T>
  static bool GetIsUnique() {
    return T::Attribute.IsUnique;
  }

  // In the order in which the keys were first added; replacing a value keeps its position.
  const AnalyticsValue::Map& GetParams() const { return _parameters; }
  void SetParams(AnalyticsValue::Map parameters) { _parameters = std::move(parameters); }
  void AddParam(const std::string& key, AnalyticsValue value) { _parameters.Set(key, std::move(value)); }

  // Name and type, then one line per parameter.
  virtual std::string ToText() const;
  // One line: the quoted name and the parameters as a JSON object.
  std::string ToString() const;

 private:
  const AnalyticsEventAttribute* _attribute;
  AnalyticsValue::Map _parameters;
};

// One line "key: JSON" per parameter, or the line "Empty".
std::string ListParams(const AnalyticsValue::Map& parameters);

// Base class of a set of user properties.
class AnalyticsProperties {
 public:
  virtual ~AnalyticsProperties() = default;
  virtual AnalyticsValue::Map GetUserProperties() const { return {}; }
};

}  // namespace Zolt::Core
