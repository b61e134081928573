/*
 * Makes `ProfileServerDataModel` available from the container through a single binding by type,
 * without an instance or settings of its own.
 */
#include "game/app/installers/ServerInstaller.h"

#include "game/app/server/ProfileServerDataModel.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {

void ServerInstaller::InstallBindings(Container& container) { container.Bind<ProfileServerDataModel>(); }

}  // namespace Tidewell
