/*
 * Logs an analytics event as text, then sends it on to the listeners of `_events`.
 */
#include "framework/services/AnalyticsService.h"

#include "framework/core/ConfigService.h"
#include "framework/core/ProfileService.h"
#include "framework/services/OutsideServices.h"

namespace Zolt::Core {

std::vector<RequireService> AnalyticsService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<ProfileService>()};
}

void AnalyticsService::LogEvent(const AnalyticsEvent& event) {
  Log(event.ToString());
  // Listeners get a pointer to the caller's object and must copy what they need later.
  _events.Send(&event);
}

}  // namespace Zolt::Core
