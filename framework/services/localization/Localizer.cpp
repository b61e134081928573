/*
 * Answers text lookups from one table that is read on the first call; a key without a text is
 * returned as it is.
 */
#include "framework/services/localization/Localizer.h"

#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"

namespace Zolt::Core {

std::string Localizer::Translate(const std::string& key) {
  constexpr const char* Table = "texts.json";
  // Set before reading, so a missing or malformed table is not read again.
  if (!std::exchange(_isLoaded, true)) {
    if (const auto text = Assets::Read(Table))
      for (auto& problem : ReadJson(*text, _texts, JsonMode::Authored, Table)) Log::Error(problem.ToText());
  }
  if (const auto* text = _texts.Find(key)) return *text;
  Log::Warning("There is no text for " + key);
  return key;
}

}  // namespace Zolt::Core
