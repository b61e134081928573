/*
 * Sets up the program-wide container for mall mode. It registers the mall's data files, binds the
 * mall's progress section, runs the setup shared with farm mode, and then adds malls, conditions,
 * purchases and offline activity.
 */
#include "game/app/installers/MallBootstrapInstaller.h"

#include "framework/core/app/ContainerExtensions.h"
#include "framework/services/audio/AudioClipLoader.h"
#include "game/app/installers/BootstrapInstaller.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/mall/conditions/MallConditionKinds.h"
#include "game/mall/level/MallLevelBindings.h"
#include "game/mall/offline/OfflineIncomeBindings.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/store/offers/OffersBindings.h"
#include "game/store/shop/InappShopBindings.h"

namespace Tidewell {

void MallBootstrapInstaller::List(ConfigAssets assets) {
  // ---- malls
  ListMallsConfigs(assets);

  // ---- offers and time away
  ListOfferPurchasesConfigs(assets);
  ListOfflineIncomeConfigs(assets);
}

void MallBootstrapInstaller::InstallBindings(Container& container) {
  List(ConfigAssets(container, MallDataFolder));
  // Bound ahead of InstallSharedBootstrap so that the mall's progress is the first section to be
  // saved and cleared. The callback below fetches it only when the container runs, not while
  // bindings are still being made.
  BindProfileSection<OldPlayerProgressProfile>(container);
  // For the map, whose hexes apply the income bonuses of the player's level.
  container.WhenRun([](Container& boot) { boot.BindInstance(boot.Get<OldPlayerProgressProfile>().PlayerExpLevel); });
  InstallSharedBootstrap(container);
  // Audio clips use the same folder name as the mall's data files.
  container.BindInstance(New<AudioClipLoader>(MallDataFolder));

  // ---- malls
  InstallMalls(container);

  // ---- conditions
  container.Bind<MallConditionKinds>();

  // ---- store
  InstallInappShopPurchases(container);

  // ---- offers and time away
  InstallOfferPurchases(container);
  InstallOfflineActivity(container);
}

}  // namespace Tidewell
