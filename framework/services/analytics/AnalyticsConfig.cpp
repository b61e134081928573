/*
 * Describes the analytics settings to the configuration system and looks up event filters. The
 * driver configurations build on a common base, whose fields and duplicate check they take over
 * through Base.
 */
#include "framework/services/analytics/AnalyticsConfig.h"

namespace Zolt::Core {

void AnalyticsDriverConfig::DescribeFields(FieldList<AnalyticsDriverConfig>& f) {
  FIELD(Enabled);
  FIELD(VerboseLogging).Tip("logs every event that this driver queues, drops or sends");
  FIELD(EventsData);
  FIELD(Properties).Tip("keys of the user properties that this driver accepts");
  f.Check([](const AnalyticsDriverConfig& config) -> std::string {
    // FindEvent returns the first filter of a name, so a second one with that name gets an address
    // other than its own and is reported. The loop variable must stay a reference, because a copy
    // would never match.
    for (const EventData& event : config.EventsData)
      if (config.FindEvent(event.Name) != &event) return "the event \"" + event.Name + "\" has two filters";
    return {};
  });
}

// The pointer leads into EventsData and is valid only until that vector changes.
const AnalyticsDriverConfig::EventData* AnalyticsDriverConfig::FindEvent(const std::string& name) const {
  const auto found = std::ranges::find(EventsData, name, &EventData::Name);
  return found == EventsData.end() ? nullptr : &*found;
}

void PavolyticConfig::DescribeFields(FieldList<PavolyticConfig>& f) {
  f.Base<AnalyticsDriverConfig>();
  FIELD(PostUrl).Tip("relative to the base address");
  FIELD(DevelopmentUrl).Tip("also for Testing builds");
  FIELD(DevelopmentToken).Secret();
  FIELD(StageUrl);
  FIELD(StageToken).Secret();
  FIELD(ReleaseUrl);
  FIELD(ReleaseToken).Secret();
}

void AnalyticsConfig::DescribeFields(FieldList<AnalyticsConfig>& f) {
  FIELD(EnableLogging).Tip("logs how each event is broadcast");
  FIELD(FirebaseDriverData);
  FIELD(PavolyticDriverData);
  FIELD(AppsflyerDriverData);
  FIELD(ExclusionEvents).Tip("names of events that reach no driver");
}

}  // namespace Zolt::Core
