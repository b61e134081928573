#include "framework/services/analytics/AnalyticsService.h"

#include "framework/core/config/ConfigService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/OutsideServices.h"

namespace Zolt::Core {

std::vector<RequireService> AnalyticsService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<ProfileService>()};
}

void AnalyticsService::LogEvent(const AnalyticsEvent& event) {
  Log(event.ToString());
  _events.Send(&event);
}

}  // namespace Zolt::Core
