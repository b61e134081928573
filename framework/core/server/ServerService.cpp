/*
 * Declares that the server connection requires the Gdpr and ProfileService services, and does
 * nothing else.
 */
#include "framework/core/server/ServerService.h"

#include "framework/core/saves/ProfileService.h"
#include "framework/services/consent/Gdpr.h"

namespace Zolt::Core {

std::vector<RequireService> ServerService::Requirements() const {
  return {RequireService::Of<Gdpr>(), RequireService::Of<ProfileService>()};
}

}  // namespace Zolt::Core
