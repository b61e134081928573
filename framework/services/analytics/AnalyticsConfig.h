#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// The settings that every analytics driver has.
struct AnalyticsDriverConfig {
  // One driver's filter for one event. Filters with the same name are equal.
  struct EventData {
    FIELDS(EventData) {
      FIELD(Name).Required();
      FIELD(DisabledParams).Tip("parameters that this driver leaves out");
      FIELD(FullyDisabled).Tip("this driver drops the event");
    }
    bool MakeSense() const { return FullyDisabled || !DisabledParams.empty(); }
    bool operator==(const EventData& other) const { return Name == other.Name; }

    std::string Name;
    std::set<std::string> DisabledParams;
    bool FullyDisabled = false;
  };

  DECLARE_FIELDS(AnalyticsDriverConfig);
  // Null if the event has no filter.
  const EventData* FindEvent(const std::string& name) const;

  bool Enabled = true;
  bool VerboseLogging = false;
  std::vector<EventData> EventsData;    // at most one per name
  std::vector<std::string> Properties;  // keys of the user properties that the driver accepts
};

// The ingestion endpoint: a base address and a bearer token for each build environment. None is built in.
struct PavolyticConfig : AnalyticsDriverConfig {
  DECLARE_FIELDS(PavolyticConfig);
  std::string PostUrl = "event?async=false";
  std::string DevelopmentUrl, DevelopmentToken;
  std::string StageUrl, StageToken;
  std::string ReleaseUrl, ReleaseToken;
};

struct AppsflyerConfig : AnalyticsDriverConfig {
  FIELDS(AppsflyerConfig) {
    f.Base<AnalyticsDriverConfig>();
    FIELD(IsDebug).Tip("ignored in the Release environment");
    FIELD(DevKey).Secret();
    FIELD(AppId);
  }
  bool IsDebug = false;
  std::string DevKey;
  std::string AppId;
};

class AnalyticsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(AnalyticsConfig);
  std::string Name() const override { return "Analytics"; }

  bool EnableLogging = false;
  AnalyticsDriverConfig FirebaseDriverData;
  PavolyticConfig PavolyticDriverData;
  AppsflyerConfig AppsflyerDriverData;
  std::set<std::string> ExclusionEvents;
};

}  // namespace Zolt::Core
