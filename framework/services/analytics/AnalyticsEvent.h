#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <variant>

#include "engine/core/Decimal.h"
#include "engine/core/OrderedMap.h"
#include "framework/Framework.h"

namespace Zolt::Core {

class AnalyticsEvent;

// What an event says: a number, a text, nothing, or more of the same by name.
class AnalyticsValue {
 public:
  using Map = OrderedMap<std::string, AnalyticsValue>;

  AnalyticsValue() = default;
  AnalyticsValue(std::nullptr_t) {}
  template <std::integral T>
  AnalyticsValue(T number) : _value(static_cast<std::int64_t>(number)) {}
  AnalyticsValue(double number) : _value(number) {}
  AnalyticsValue(Decimal number) : _value(number) {}
  AnalyticsValue(const char* text) : _value(std::string(text)) {}
  AnalyticsValue(std::string text) : _value(std::move(text)) {}
  AnalyticsValue(Map map);
  template <class T>
  AnalyticsValue(const std::optional<T>& value) {
    if (value) *this = AnalyticsValue(*value);
  }

  std::string ToJson() const;
  friend bool operator==(const AnalyticsValue& a, const AnalyticsValue& b) { return a.ToJson() == b.ToJson(); }

 private:
  std::variant<std::monostate, std::int64_t, double, Decimal, std::string, std::shared_ptr<Map>> _value;
};

// Something worth knowing that has happened in the game.
class AnalyticsEvent {
 public:
  explicit AnalyticsEvent(std::string name, bool isUnique = false) : _name(std::move(name)), _isUnique(isUnique) {}
  virtual ~AnalyticsEvent() = default;

  const std::string& Name() const { return _name; }
  bool IsUnique() const { return _isUnique; }
  const AnalyticsValue::Map& Parameters() const { return _parameters; }
  void AddParam(const std::string& key, AnalyticsValue value) { _parameters.Set(key, std::move(value)); }
  std::string ToString() const;

 private:
  std::string _name;
  bool _isUnique;
  AnalyticsValue::Map _parameters;
};

}  // namespace Zolt::Core
