/*
 * Registers the program-wide data files with the container. InstallBindings wraps the container
 * and the configured folder in a ConfigAssets and hands it to List, which makes the actual
 * registrations.
 */
#include "game/app/installers/BootstrapConfigInstaller.h"

#include "game/app/planners/ActionPlannerConfigs.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/store/StoreBindings.h"
#include "game/ui/currency/CurrencyWidgetsManagerConfig.h"

namespace Tidewell {

void BootstrapConfigInstaller::DescribeFields(FieldList<BootstrapConfigInstaller>& f) { FIELD(_folder); }

void BootstrapConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container, _folder)); }

// List is static and takes its target as an argument, so it needs no installer object and does not
// read _folder itself.
void BootstrapConfigInstaller::List(ConfigAssets assets) {
  assets.Add<AppCommonConfig>();
  assets.Add<SceneSwitchActionPlannerConfig>();

  // ---- store and offers
  ListStoreConfigs(assets);

  // ---- map
  assets.Add<MapActivitiesConfig>();

  // ---- interface
  assets.Add<CurrencyWidgetsManagerConfig>();

  // ---- farm
  assets.AddOnlyFor<FarmLevelsConfig, FarmLevelsConfigProviderService>();
}

}  // namespace Tidewell
