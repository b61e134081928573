#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

using TextArguments = std::initializer_list<FormatArgument>;

// Localized texts by table and key. A table is one JSON object, assets/localization/LOCALE/TABLE.json, loaded on first
// use. A key is looked up in the selected locale and then in FallbackLocale.
class StringTables {
 public:
  using Table = std::map<std::string, std::string>;
  static constexpr const char* FallbackLocale = "en";

  // Starts as the system's language.
  static Property<std::string>& SelectedLocale();

  // Null if neither locale has the key.
  static const std::string* Find(const std::string& table, const std::string& key);
  // The text with {0}, {1}, ... filled in. A missing key logs a warning and yields the key itself.
  static std::string GetText(const std::string& table, const std::string& key, TextArguments arguments = {});
};

// A reference to a text, for components that follow the selected locale.
struct LocalizedString {
  std::string Table;
  std::string Key;

  // Calls `show` with the text now and after every change of the locale.
  [[nodiscard]] Subscription Subscribe(std::function<void(const std::string&)> show) const;
};

}  // namespace Zolt::Core
