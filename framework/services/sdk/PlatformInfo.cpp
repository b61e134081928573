/*
 * Builds one shared device description from uname and the locale variables on first use; Current
 * returns a reference to it, and Override swaps its contents until the returned subscription is
 * disposed.
 */
#include "framework/services/sdk/PlatformInfo.h"

#include <cstdlib>

#include <sys/utsname.h>

namespace Zolt::Core {

namespace {

std::string LanguageOfLocale() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (!value || !*value) continue;
    const std::string_view locale(value);
    // "de_DE.UTF-8" is cut at the first separator to "de"; a value without a separator is kept
    // whole.
    const std::string_view language = locale.substr(0, locale.find_first_of("_.@"));
    return std::string(language.size() == 2 ? language : "en");  // "C" and "POSIX" name no language
  }
  return "en";
}

// A code outside the table gives "Unknown" while CultureLanguage keeps it: "sv" is reported as
// "sv" and "Unknown".
std::string LanguageName(const std::string& code) {
  static const std::map<std::string, const char*> names = {{"de", "German"},  {"en", "English"}, {"es", "Spanish"},
                                                           {"fr", "French"},  {"it", "Italian"}, {"ja", "Japanese"},
                                                           {"ko", "Korean"},  {"pl", "Polish"},  {"pt", "Portuguese"},
                                                           {"ru", "Russian"}, {"tr", "Turkish"}, {"zh", "Chinese"}};
  const auto name = names.find(code);
  return name == names.end() ? "Unknown" : name->second;
}

PlatformInfo& Instance() {
  static PlatformInfo instance = [] {
    utsname system{};
    uname(&system);
    const std::string release = system.release;
    PlatformInfo info;
    info.DeviceModel = std::string(system.sysname) + " " + system.machine;
    // "6.8.0-45-generic" becomes "6.8.0".
    info.OsVersion = release.substr(0, release.find_first_not_of("0123456789."));
    info.CultureLanguage = LanguageOfLocale();
    info.SystemLanguage = LanguageName(info.CultureLanguage);
    return info;
  }();
  return instance;
}

}  // namespace

const PlatformInfo& PlatformInfo::Current() { return Instance(); }

Subscription PlatformInfo::Override(PlatformInfo info) {
  // The exchange runs at once, so the closure holds the previous description. Nested overrides
  // must be disposed in reverse order, or an outdated description comes back.
  return Subscription([before = std::exchange(Instance(), std::move(info))] { Instance() = before; });
}

}  // namespace Zolt::Core
