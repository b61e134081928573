#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/analytics/AnalyticsEvent.h"

namespace Zolt::Core {

class AnalyticsDriver;

// Takes every event of the game. Each is one line of the log so far; sending them to drivers, custom parameters and
// unique events are still missing.
class AnalyticsService : public Service {
 public:
  void Construct(All<AnalyticsDriver> drivers) { _drivers = std::move(drivers); }
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Analytics"; }

  void LogEvent(const AnalyticsEvent& event);
  // The same events, for whoever wants to hear them.
  const Subject<const AnalyticsEvent*>& Events() const { return _events; }

 private:
  All<AnalyticsDriver> _drivers;
  Subject<const AnalyticsEvent*> _events;
};

}  // namespace Zolt::Core
