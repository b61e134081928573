/*
 * Waits for Gdpr by requiring it, then hides the background. The hiding task is returned as its
 * own, so dependent services wait for it too.
 */
#include "framework/services/consent/UserConsent.h"

#include "framework/services/consent/Gdpr.h"
#include "framework/ui/system/StaticLogoHider.h"

namespace Zolt::Core {

std::vector<RequireService> UserConsent::Requirements() const {
  return {RequireService::Of<ProfileService>(), RequireService::Of<StaticLogoHider>(), RequireService::Of<Gdpr>()};
}

Task<> UserConsent::InitializeAsync() {
  Log("User consent finished - hide background if needed");
  return _systemView->HideBackground();
}

}  // namespace Zolt::Core
