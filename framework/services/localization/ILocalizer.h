#pragma once
#include "framework/services/localization/StringTables.h"

namespace Zolt::Core {

// Looks up texts in the selected language. Arguments fill {0}, {1}, ...: Translate("goal.sell", {count, name}).
struct ILocalizer {
  virtual ~ILocalizer() = default;
  virtual bool HasTranslate(const std::string& key) const = 0;
  // The key itself if it has no text.
  virtual std::string Translate(const std::string& key, TextArguments arguments = {}) const = 0;
  // The arguments are used before the call returns.
  virtual Task<std::string> TranslateAsync(const std::string& key, TextArguments arguments = {}) const = 0;
  // False if the text is empty or the lookup throws.
  virtual bool TryTranslate(const std::string& key, std::string& result, TextArguments arguments = {}) const = 0;
  // Short: "1:02:03:04", without days and hours that are 0. Long: the two largest units, "1d 2h ", ending in a blank.
  virtual std::string Translate(TimeSpan span, bool isShort) const = 0;
};

}  // namespace Zolt::Core
