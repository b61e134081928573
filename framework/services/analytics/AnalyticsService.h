#pragma once
#include <typeindex>

#include "framework/core/app/MonoFacade.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileSection.h"
#include "framework/core/util/EnumExtensions.h"
#include "framework/services/analytics/AnalyticsDriver.h"

namespace Zolt::Core {

// Saves the names of the unique events that have been reported.
class AnalyticsProfile : public ProfileSection {
 public:
  PROFILE_SECTION(AnalyticsProfile);
  std::string Name() const override { return "Analytics"; }

  std::set<std::string> CompletedUniqueEvents;
};

// The entry point for analytics: it drops repeated unique events and excluded ones, passes the rest to every driver,
// and reports the start and end of each foreground session. Events may be logged before it is Ready. Main thread only.
class AnalyticsService : public Service {
 public:
  // The pointers may be null only in a container that never loads the service, such as a test's that reads Events().
  void Construct(CommonProfile* commonProfile, All<AnalyticsDriver> drivers, AnalyticsConfig* config,
                 AnalyticsProfile* profile, IMonoFacade* monoFacade);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Analytics"; }

  void LogEvent(const AnalyticsEvent& eventData);
  // Each event that is passed to the drivers. The pointer is valid only during the callback.
  const Subject<const AnalyticsEvent*>& Events() const { return _events; }

  // Each driver gets the properties that its configuration lists.
  void LogUserProperties(const AnalyticsProperties& analyticsProperties);
  void LogUserProperties(const AnalyticsValue::Map& properties);

  // Adds a parameter to every later event of exactly the type T, replacing one of the same name. Not saved.
  template <class T>
  void UpdateParams(const std::string& name, std::string value) {
    _extraParams[typeid(T)].Set(name, std::move(value));
  }
  template <class T>
  void UpdateParams(const std::string& name, int value) {
    UpdateParams<T>(name, std::to_string(value));
  }
  template <class T, NamedEnum E>
  void UpdateParams(const std::string& name, E value) {
    UpdateParams<T>(name, Utilities::EnumExtensions::ToDescription(value));
  }
  template <class T>
  void RemoveParams(const std::string& name) {
    _extraParams[typeid(T)].Remove(name);
  }

 protected:
  Task<> InitializeAsync() override;

 private:
  bool EnableLogging() const { return _config && _config->EnableLogging; }
  void Broadcast(const AnalyticsEvent& event);
  bool RecordUniqueEvent(const std::string& name);
  void StartSession();
  void EndSession();

  CommonProfile* _commonProfile = nullptr;
  All<AnalyticsDriver> _drivers;
  AnalyticsConfig* _config = nullptr;
  AnalyticsProfile* _profile = nullptr;
  IMonoFacade* _monoFacade = nullptr;
  std::map<std::type_index, OrderedMap<std::string, std::string>> _extraParams;
  Subject<const AnalyticsEvent*> _events;
  bool _isSessionOpen = false;
  float _sessionStartTime = 0;
};

}  // namespace Zolt::Core
