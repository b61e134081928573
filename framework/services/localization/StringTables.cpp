/*
 * Resolves a table and key to a text by trying the selected locale and then the fallback. All
 * lookups share one locale property. A subscriber looks its text up again when that changes.
 */
#include "framework/services/localization/StringTables.h"

#include "engine/data/Assets.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/sdk/PlatformInfo.h"

namespace Zolt::Core {

Property<std::string>& StringTables::SelectedLocale() {
  static Property<std::string> locale(PlatformInfo::Current().CultureLanguage);
  return locale;
}

const std::string* StringTables::Find(const std::string& table, const std::string& key) {
  for (const std::string& locale : {SelectedLocale().Get(), std::string(FallbackLocale)}) {
    const std::string address = "localization/" + locale + "/" + table + ".json";
    // A locale without this table is skipped, so a partial translation still gets its other texts
    // from the fallback.
    if (!Assets::Exists(address)) continue;
    const Table& texts = Assets::Load<Table>(address);
    // Points into the loaded table, not to a copy.
    if (const auto text = texts.find(key); text != texts.end()) return &text->second;
  }
  return nullptr;
}

std::string StringTables::GetText(const std::string& table, const std::string& key, TextArguments arguments) {
  if (const std::string* text = Find(table, key)) return FormatText(*text, arguments);
  CoreLogger::Warning("StringTables", "There is no text for " + key);
  return key;
}

Subscription LocalizedString::Subscribe(std::function<void(const std::string&)> show) const {
  // Captures copies, so the subscription may outlive this LocalizedString.
  return StringTables::SelectedLocale().Subscribe(
      [*this, show = std::move(show)](const std::string&) { show(StringTables::GetText(Table, Key)); });
}

}  // namespace Zolt::Core
