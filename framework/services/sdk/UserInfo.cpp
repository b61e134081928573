/*
 * Waits for the profile service, then settles which user id is reported and logs it.
 */
#include "framework/services/sdk/UserInfo.h"

#include "engine/host/Application.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

std::vector<RequireService> UserInfo::Requirements() const { return {RequireService::Of<ProfileService>()}; }

Task<> UserInfo::InitializeAsync() {
  // Needed only without a profile, when Id() falls back to it.
  if (!_commonProfile) _deviceId = Application::Get().DeviceIdentifier();
  Log("User id: " + Id());
  co_return;
}

}  // namespace Zolt::Core
