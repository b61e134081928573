/*
 * Declares a localizer bound to one string table, with text lookups that can be used with or
 * without an instance. The instance adds the text of time spans, for which it caches unit names.
 * Those names are its only state that depends on the locale; other texts are looked up anew on
 * each call.
 */
#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/localization/ILocalizer.h"

namespace Zolt::Core {

// ILocalizer over the string table "GlobalLocalization". Lookups work before the service has loaded; the units of time
// spans are d, h, m and s until it is Ready.
class TableLocalizer : public Service, public ILocalizer {
 public:
  static constexpr const char* TableName = "GlobalLocalization";
  static constexpr const char* DayShortKey = "day.short.title";
  static constexpr const char* HourShortKey = "hour.short.title";
  static constexpr const char* MinuteShortKey = "minute.short.title";
  static constexpr const char* SecondShortKey = "second.short.title";

  std::vector<RequireService> Requirements() const override;
  void Terminate() override;

  // True if the selected or the fallback locale has the key. Unlike Translate, it logs no warning
  // for a missing one.
  bool HasTranslate(const std::string& key) const override { return StringTables::Find(TableName, key) != nullptr; }
  std::string Translate(const std::string& key, TextArguments arguments = {}) const override;
  Task<std::string> TranslateAsync(const std::string& key, TextArguments arguments = {}) const override;
  bool TryTranslate(const std::string& key, std::string& result, TextArguments arguments = {}) const override;
  std::string Translate(TimeSpan span, bool isShort) const override;

  static LocalizedString GetLocalizedString(std::string key) { return {TableName, std::move(key)}; }
  static std::string GetLocalText(const std::string& key, TextArguments arguments = {});

 protected:
  Task<> InitializeAsync() override;

 private:
  Task<> RefreshUnits();
  // Takes the text by value, so that the coroutine owns it.
  Task<std::string> Completed(std::string text) const { co_return text; }

  // Used until RefreshUnits replaces them with the texts of the four keys above.
  std::string _day = "d", _hour = "h", _minute = "m", _second = "s";
  // Its callback holds a plain pointer to this service; Terminate ends it.
  Subscription _localeChanges;
};

}  // namespace Zolt::Core
