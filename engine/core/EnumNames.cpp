#include "engine/core/EnumNames.h"

#include "engine/core/Text.h"

#include <charconv>

namespace Engine {

EnumTable::EnumTable(std::string_view type, bool flags, std::string_view names, const std::vector<std::int64_t>& values)
    : Type(type), Flags(flags) {
  // `names` is the stringified macro argument list: "Spring, Summer".
  std::vector<std::string_view> parts = SplitText(names, ',');
  for (std::size_t i = 0; i < values.size() && i < parts.size(); ++i) {
    Entries.push_back({TrimText(parts[i]), values[i]});
  }
}

const Enumerator* EnumTable::Find(std::int64_t value) const {
  for (const Enumerator& entry : Entries) {
    if (entry.Value == value) return &entry;
  }
  return nullptr;
}

const Enumerator* EnumTable::Find(std::string_view name) const {
  for (const Enumerator& entry : Entries) {
    if (entry.Name == name) return &entry;
  }
  for (const Enumerator& entry : Entries) {
    if (EqualsIgnoringCase(entry.Name, name)) return &entry;
  }
  return nullptr;
}

std::string EnumTable::ToText(std::int64_t value) const {
  if (const Enumerator* entry = Find(value)) return std::string(entry->Name);
  std::int64_t rest = value;
  std::string text;
  if (Flags) {
    for (const Enumerator& entry : Entries) {
      if (entry.Value == 0 || (value & entry.Value) != entry.Value || (rest & entry.Value) == 0) continue;
      text += (text.empty() ? "" : ", ") + std::string(entry.Name);
      rest &= ~entry.Value;
    }
  }
  return rest == 0 && !text.empty() ? text : std::to_string(value);
}

bool EnumTable::FromText(std::string_view text, std::int64_t& value) const {
  text = TrimText(text);
  if (const Enumerator* entry = Find(text)) {
    value = entry->Value;
    return true;
  }
  const char* end = text.data() + text.size();
  std::int64_t number = 0;
  if (auto [rest, error] = std::from_chars(text.data(), end, number); error == std::errc{} && rest == end) {
    value = number;
    return true;
  }
  if (!Flags || text.find(',') == std::string_view::npos) return false;
  std::int64_t combined = 0;
  for (std::string_view part : SplitText(text, ',')) {
    const Enumerator* entry = Find(TrimText(part));
    if (!entry) return false;
    combined |= entry->Value;
  }
  value = combined;
  return true;
}

std::string EnumTable::AllNames() const {
  std::string all;
  for (const Enumerator& entry : Entries) all += (all.empty() ? "" : ", ") + std::string(entry.Name);
  return all;
}

}  // namespace Engine
