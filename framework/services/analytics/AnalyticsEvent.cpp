#include "framework/services/analytics/AnalyticsEvent.h"

#include "engine/data/JsonValue.h"

namespace Zolt::Core {
namespace {

std::string Quoted(const std::string& text) {
  return JsonValue::Of(std::string_view(text)).ToText(JsonLayout::Compact);
}

std::string ToJson(const AnalyticsValue::Map& map) {
  std::string text = "{";
  for (auto& [key, value] : map) text += (text.size() > 1 ? "," : "") + Quoted(key) + ":" + value.ToJson();
  return text + "}";
}

}  // namespace

AnalyticsValue::AnalyticsValue(Map map) : _value(std::make_shared<Map>(std::move(map))) {}

std::string AnalyticsValue::ToJson() const {
  struct Writer {
    std::string operator()(std::monostate) const { return "null"; }
    std::string operator()(std::int64_t number) const { return std::to_string(number); }
    std::string operator()(double number) const { return JsonValue::Of(number).ToText(JsonLayout::Compact); }
    std::string operator()(const Decimal& number) const { return number.ToText(); }
    std::string operator()(const std::string& text) const { return Quoted(text); }
    std::string operator()(const std::shared_ptr<Map>& map) const { return Zolt::Core::ToJson(*map); }
  };
  return std::visit(Writer{}, _value);
}

std::string AnalyticsEvent::ToString() const { return "\"" + _name + "\" " + ToJson(_parameters); }

}  // namespace Zolt::Core
