/*
 * Passes each event to the analytics drivers and tracks game sessions. LogEvent adds the extra
 * parameters registered for the event's type, and Broadcast applies the unique and exclusion rules
 * before it hands the event to the drivers and then to subscribers. Focus changes and quitting
 * open and close sessions, which are reported through the same path.
 */
#include "framework/services/analytics/AnalyticsService.h"

#include "engine/core/Failure.h"
#include "engine/host/Application.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/FrameworkEvents.h"

namespace Zolt::Core {

void AnalyticsProfile::DescribeSection(FieldList<AnalyticsProfile>& f) { FIELD(CompletedUniqueEvents); }

void AnalyticsService::Construct(CommonProfile* commonProfile, All<AnalyticsDriver> drivers, AnalyticsConfig* config,
                                 AnalyticsProfile* profile, IMonoFacade* monoFacade) {
  _commonProfile = commonProfile;
  _drivers = std::move(drivers);
  _config = config;
  _profile = profile;
  _monoFacade = monoFacade;
}

// InitializeAsync reads the session number and the configuration, so both services have to come
// first.
std::vector<RequireService> AnalyticsService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<ProfileService>()};
}

Task<> AnalyticsService::InitializeAsync() {
  Log(Format("Total amount of analytics drivers: {0}", _drivers.size()));
  for (const AnalyticsDriver* driver : _drivers) Log(TypeName(typeid(*driver)));
  // These two events go out before StartSession, so they precede the first GameOpenEvent.
  if (_commonProfile->Session.Get() == 0) {
    LogEvent(RegisterEvent());
    LogEvent(PermanentProfileEvent(_config->PavolyticDriverData));
  }
  StartSession();
  // Focus loss can be followed by quitting, and focus gain can arrive while the session opened
  // above still runs. The flag in StartSession and EndSession makes such repeats harmless.
  AddDisposer(_monoFacade->OnEventFired().Subscribe([this](MonoEventType event) {
    if (event == MonoEventType::FocusGain) StartSession();
    if (event == MonoEventType::FocusLost) EndSession();
  }));
  AddDisposer(Application::Get().Quitting.Subscribe([this] { EndSession(); }));
  co_return;
}

void AnalyticsService::LogEvent(const AnalyticsEvent& eventData) {
  // Looked up by the runtime type of the original event, because the copy below has only the base
  // type. The copy keeps the name through its declaration.
  const auto extras = _extraParams.find(typeid(eventData));
  if (extras == _extraParams.end()) return Broadcast(eventData);
  AnalyticsEvent extended = eventData;  // derived types add no state
  // An extra whose key the event already has replaces that value in place.
  for (const auto& [key, value] : extras->second) extended.AddParam(key, value);
  Broadcast(extended);
}

void AnalyticsService::Broadcast(const AnalyticsEvent& event) {
  // Recording comes before the exclusion test, so an excluded unique event is recorded as well.
  if (event.IsUnique() && !RecordUniqueEvent(event.Name())) return;
  if (_config && _config->ExclusionEvents.contains(event.Name())) {
    return Log(EnableLogging(),
               Format("Ignore custom event {0} because it is ignore by exclusion events in config", event.Name()));
  }
  Log(event.ToString());
  Log(EnableLogging(), "Broadcast event to analytics services\n" + event.Name());
  // What is reported has happened already, such as an income, and its caller has to go on.
  for (AnalyticsDriver* driver : _drivers) Attempt("an analytics driver", [&] { driver->LogEvent(event); });
  // Subscribers receive a pointer to the caller's event or to a local copy, so they must not keep
  // it after the call.
  _events.Send(&event);
}

// Returns whether the event may go out. Without a profile nothing can be remembered, so the answer
// is yes each time.
bool AnalyticsService::RecordUniqueEvent(const std::string& name) {
  if (!_profile) return true;
  // insert reports false in `second` if the name was already there, so one call both tests and
  // records.
  if (!_profile->CompletedUniqueEvents.insert(name).second) {
    Log(EnableLogging(), Format("Ignore custom event {0} because it is unique and was already submitted", name));
    return false;
  }
  Log(EnableLogging(), Format("Record unique event {0}", name));
  _profile->Save();
  return true;
}

void AnalyticsService::LogUserProperties(const AnalyticsProperties& analyticsProperties) {
  const AnalyticsValue::Map properties = analyticsProperties.GetUserProperties();
  Log(EnableLogging(),
      Format("Update user properties in analytics services\n{0}", AnalyticsValue(properties).ToJson()));
  LogUserProperties(properties);
}

// Each driver gets only the keys listed in its own Properties, and is not called if none remain.
void AnalyticsService::LogUserProperties(const AnalyticsValue::Map& properties) {
  for (AnalyticsDriver* driver : _drivers) {
    AnalyticsValue::Map accepted;
    std::string listing;
    for (const auto& [key, value] : properties) {
      if (std::ranges::count(driver->Config().Properties, key) == 0) continue;
      accepted.Set(key, value);
      listing += "\n" + key + "=" + value.ToText();
    }
    if (accepted.IsEmpty()) continue;
    Log(EnableLogging(), driver->LogTag() + " - Set user properties to " + listing);
    driver->SetUserProperties(accepted);
  }
}

void AnalyticsService::StartSession() {
  // exchange sets the flag and returns its former value, so an open session is left untouched,
  // with its start time and counters.
  if (std::exchange(_isSessionOpen, true)) return;
  _sessionStartTime = static_cast<float>(Time::Real());
  _commonProfile->SessionRewardedVideoCounter = 0;
  _commonProfile->SessionInterVideoCounter = 0;
  // Raised before the event is built, so the open and close events of a session carry the same
  // number: from 4, both report 5.
  _commonProfile->SessionFocusCounter = _commonProfile->SessionFocusCounter + 1;
  LogEvent(GameOpenEvent(_commonProfile->SessionFocusCounter));
}

void AnalyticsService::EndSession() {
  if (!std::exchange(_isSessionOpen, false)) return;
  // A start at 12.5 and an end at 15 seconds give 2500. The cast below drops any fraction of a
  // millisecond.
  const float milliseconds = (static_cast<float>(Time::Real()) - _sessionStartTime) * 1000;
  LogEvent(GameCloseEvent(_commonProfile->SessionFocusCounter, static_cast<std::int64_t>(milliseconds)));
}

}  // namespace Zolt::Core
