/*
 * Binds ProfileServerDataModel, which is the whole of this installer; the profile sections
 * themselves are bound in BootstrapInstaller.
 */
#include "game/foundation/ServerInstaller.h"

#include "game/foundation/CurrencyProfile.h"
#include "game/foundation/CurrentShopProgressProfile.h"
#include "game/foundation/ProfileServerDataModel.h"
#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {

void ServerInstaller::InstallBindings(Container& container) { container.Bind<ProfileServerDataModel>(); }

}  // namespace Tidewell
