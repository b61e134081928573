/*
 * States which services PurchaseService requires, using a helper that turns a list of types into
 * requirements.
 */
#include "framework/services/OutsideServices.h"

#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {
namespace {

// The pack expands to one entry per type, in the order written.
template <class... Services>
std::vector<RequireService> Need() {
  return {RequireService::Of<Services>()...};
}

}  // namespace

std::vector<RequireService> PurchaseService::Requirements() const {
  return Need<ProfileService, ConfigService, NetworkService>();
}

}  // namespace Zolt::Core
