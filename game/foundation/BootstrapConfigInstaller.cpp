/*
 * Adds the config assets of the bootstrap stage to the container. InstallBindings wraps the
 * container in ConfigAssets and List names the assets, so a new config needs a line in List alone.
 */
#include "game/foundation/BootstrapConfigInstaller.h"

#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/foundation/ActionPlannerConfigs.h"
#include "game/foundation/AppCommonConfig.h"
#include "game/foundation/ConfigAssets.h"
#include "game/ui/CurrencyWidgetsManagerConfig.h"

namespace Tidewell {

void BootstrapConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container)); }

// FarmLevelsConfig is tied to FarmLevelsConfigProviderService, which BootstrapInstaller binds; the
// others are added without naming a user.
void BootstrapConfigInstaller::List(ConfigAssets assets) {
  assets.Add<AppCommonConfig>();
  assets.Add<SceneSwitchActionPlannerConfig>();

  // ---- store and offers

  // ---- map

  // ---- interface
  assets.Add<CurrencyWidgetsManagerConfig>();

  // ---- farm
  assets.AddOnlyFor<FarmLevelsConfig, FarmLevelsConfigProviderService>();
}

}  // namespace Tidewell
