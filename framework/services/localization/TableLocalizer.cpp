/*
 * Serves texts from one string table and builds texts for time spans from cached unit names.
 * Lookups go straight to StringTables and need no initialization. The unit names follow the locale
 * through a subscription that InitializeAsync opens and Terminate disposes.
 */
#include "framework/services/localization/TableLocalizer.h"

#include "framework/core/config/ConfigService.h"

namespace Zolt::Core {

std::vector<RequireService> TableLocalizer::Requirements() const { return {RequireService::Of<ConfigService>()}; }

Task<> TableLocalizer::InitializeAsync() {
  _localeChanges = StringTables::SelectedLocale().Subscribe([this](const std::string&) { RefreshUnits().Forget(); });
  co_return;
}

void TableLocalizer::Terminate() {
  // The callback captures `this`, so it must be gone before the service is.
  _localeChanges.Dispose();
  Service::Terminate();
}

Task<> TableLocalizer::RefreshUnits() {
  // The subscription's first call comes during initialization, so the refresh waits until that is
  // over.
  co_await WaitWhile([this] { return IsInitializing(State()); });
  _day = Translate(DayShortKey);
  _hour = Translate(HourShortKey);
  _minute = Translate(MinuteShortKey);
  _second = Translate(SecondShortKey);
}

std::string TableLocalizer::GetLocalText(const std::string& key, TextArguments arguments) {
  return StringTables::GetText(TableName, key, arguments);
}

std::string TableLocalizer::Translate(const std::string& key, TextArguments arguments) const {
  return GetLocalText(key, arguments);
}

// Tables are small local files, so there is nothing to wait for.
Task<std::string> TableLocalizer::TranslateAsync(const std::string& key, TextArguments arguments) const {
  // Translated before the coroutine starts, because the argument list need not outlive this call.
  return Completed(Translate(key, arguments));
}

bool TableLocalizer::TryTranslate(const std::string& key, std::string& result, TextArguments arguments) const {
  try {
    result = Translate(key, arguments);
  } catch (const std::exception&) {
    // A lookup or format that throws counts as no translation.
    result.clear();
  }
  return !result.empty();
}

std::string TableLocalizer::Translate(TimeSpan span, bool isShort) const {
  if (isShort) {
    // 2 hours, 3 minutes and 4 seconds give "02:03:04"; without hours it is "03:04".
    return (span.Days() > 0 ? Format("{0}:", span.Days()) : "") +
           (span.Hours() > 0 ? Format("{0:D2}:", span.Hours()) : "") +
           Format("{0:D2}:{1:D2}", span.Minutes(), span.Seconds());
  }
  // The largest unit and the one below it: 90 minutes give "1h 30m " with the trailing blank, and
  // seconds are dropped.
  constexpr const char* TwoUnits = "{0}{1} {2}{3} ";
  if (span.Days() > 0) return Format(TwoUnits, span.Days(), _day, span.Hours(), _hour);
  if (span.Hours() > 0) return Format(TwoUnits, span.Hours(), _hour, span.Minutes(), _minute);
  return Format(TwoUnits, span.Minutes(), _minute, span.Seconds(), _second);
}

}  // namespace Zolt::Core
