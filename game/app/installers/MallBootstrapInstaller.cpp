#include "game/app/installers/MallBootstrapInstaller.h"

#include "framework/core/app/ContainerExtensions.h"
#include "game/app/installers/BootstrapInstaller.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/mall/conditions/MallConditionKinds.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void MallBootstrapInstaller::List(ConfigAssets assets) {
  // ---- malls

  // ---- store

  // ---- offers
  (void)assets;
}

void MallBootstrapInstaller::InstallBindings(Container& container) {
  List(ConfigAssets(container, MallDataFolder));
  BindProfileSection<OldPlayerProgressProfile>(container);
  InstallSharedBootstrap(container);

  // ---- malls

  // ---- conditions
  container.Bind<MallConditionKinds>();

  // ---- store

  // ---- offers
}

}  // namespace Tidewell
