#include "framework/services/OutsideServices.h"

#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/ui/StaticLogoHider.h"
#include "framework/ui/SystemView.h"

namespace Zolt::Core {
namespace {

template <class... Services>
std::vector<RequireService> Need() {
  return {RequireService::Of<Services>()...};
}

std::vector<RequireService> With(std::vector<RequireService> own, const std::vector<RequireService>& inherited) {
  own.insert(own.end(), inherited.begin(), inherited.end());
  return own;
}

}  // namespace

std::vector<RequireService> UserInfo::Requirements() const { return Need<ProfileService>(); }
std::vector<RequireService> Gdpr::Requirements() const { return Need<StaticLogoHider, ProfileService>(); }
std::vector<RequireService> UserConsent::Requirements() const { return Need<ProfileService, StaticLogoHider, Gdpr>(); }
std::vector<RequireService> AnalyticsDriver::Requirements() const { return Need<SystemView, Gdpr>(); }
std::vector<RequireService> PavolyticDriver::Requirements() const {
  return With(Need<ProfileService, ConfigService>(), AnalyticsDriver::Requirements());
}
std::vector<RequireService> AppsflyerDriver::Requirements() const {
  return With(Need<ConfigService, ProfileService>(), AnalyticsDriver::Requirements());
}
std::vector<RequireService> FirebaseDriver::Requirements() const {
  return With(Need<FirebaseInitializer, ConfigService>(), AnalyticsDriver::Requirements());
}
std::vector<RequireService> FirebaseInitializer::Requirements() const { return Need<SystemView>(); }
std::vector<RequireService> CrashlyticsController::Requirements() const {
  return Need<UserInfo, FirebaseInitializer>();
}
std::vector<RequireService> NotificationsService::Requirements() const { return Need<ConfigService, ProfileService>(); }
std::vector<RequireService> PurchaseService::Requirements() const {
  return Need<ProfileService, ConfigService, NetworkService>();
}
std::vector<RequireService> HelpShiftService::Requirements() const { return Need<UserConsent, UserInfo>(); }

}  // namespace Zolt::Core
