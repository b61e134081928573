#include "tests/play/damage/JsonDamage.h"

#include "engine/core/DateTime.h"

namespace Tidewell {
namespace {

using Engine::JsonValue;

struct Location {
  JsonValue* Parent;
  std::size_t Index;
  std::string Path;

  JsonValue& Value() const { return Parent->Items()[Index]; }
};

void Collect(JsonValue& parent, const std::string& path, std::vector<Location>& locations) {
  for (std::size_t i = 0; i < parent.Items().size(); ++i) {
    const std::string inner = path + "/" + (parent.IsList() ? std::to_string(i) : parent.Items()[i].Key());
    locations.push_back({&parent, i, inner});
    Collect(parent.Items()[i], inner, locations);
  }
}

template <class T>
T Pick(const std::vector<T>& choices, std::mt19937& random) {
  return choices[random() % choices.size()];
}

JsonValue PickJson(const std::vector<const char*>& texts, std::mt19937& random) {
  Engine::Problems problems;
  return JsonValue::Parse(Pick(texts, random), {}, problems);
}

// A value of the same kind, which the reader is likely to accept.
JsonValue WrongValue(const JsonValue& value, const std::vector<Location>& all, std::mt19937& random) {
  Engine::DateTime date;
  if (value.IsNumber()) return PickJson({"-1", "0", "-2", "7", "1000", "-2147483648", "2147483647", "1e30"}, random);
  if (value.IsText() && Engine::DateTime::Parse(value.Text(), date))
    return PickJson({R"("0001-01-01T00:00:00Z")", R"("9999-12-31T23:59:59Z")"}, random);
  if (value.IsText())
    return JsonValue::Of(Pick<std::string>({"", value.Text() + "x", Pick(all, random).Value().Text()}, random));
  if (value.IsList() && !value.Items().empty() && random() % 2) {
    JsonValue longer = value;
    longer.Add(random() % 2 ? value.Items().front() : JsonValue());
    return longer;
  }
  return value.GetKind() == JsonValue::Kind::Bool ? JsonValue::Of(!value.ToBool()) : JsonValue(value.GetKind());
}

}  // namespace

std::string DamageOneValue(JsonValue& document, std::mt19937& random) {
  std::vector<Location> locations;
  Collect(document, "", locations);
  if (locations.empty()) return "nothing to damage";
  const Location location = Pick(locations, random);
  JsonValue& parent = *location.Parent;
  const std::string key = location.Value().Key();

  JsonValue damaged;
  switch (random() % 10) {
    case 0:
      parent.Items().erase(parent.Items().begin() + static_cast<std::ptrdiff_t>(location.Index));
      return location.Path + " removed";
    case 1:
      if (parent.IsObject() && parent.Rename(key, key + "x")) return location.Path + " renamed to " + key + "x";
      break;
    case 2: break;  // null
    case 3: damaged = PickJson({"[]", "{}", "3", "true", R"("x")"}, random); break;
    default: damaged = WrongValue(location.Value(), locations, random);
  }
  const std::string description = location.Path + " = " + damaged.ToText(Engine::JsonLayout::Compact).substr(0, 60);
  if (parent.IsObject())
    parent.Set(key, std::move(damaged));
  else
    location.Value() = std::move(damaged);
  return description;
}

}  // namespace Tidewell
