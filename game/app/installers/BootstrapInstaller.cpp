/*
 * Sets up the container for the whole program in farm mode: saves, services, planners, shared data
 * files and two popups. BootstrapInstaller binds what is particular to farms and then calls
 * InstallSharedBootstrap, which mall mode calls too. The order of the calls matters, because
 * profile sections are saved and cleared in the order they are bound. The config and panel
 * installers are separate components that add to the container they are given.
 */
#include "game/app/installers/BootstrapInstaller.h"

#include "framework/core/app/ContainerExtensions.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/ui/PanelBindings.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/GameAdsConfigDrawer.h"
#include "game/app/GameScriptHooks.h"
#include "game/app/NextLevelDataProfilesPreparer.h"
#include "game/app/planners/ActionPlannerConfigs.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionPlanners.h"
#include "game/app/server/ServerCommandsHandler.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/analytics/PlayedTimeAnalytics.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/conditions/MapConditionKinds.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/StoreBindings.h"
#include "game/store/common/InappShopProfile.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

// ---- objects

void BootstrapInstaller::InstallBindings(Container& container) {
  // The farm's progress section has to come before InstallSharedBootstrap, which binds the other
  // sections. MallBootstrapInstaller does the same with OldPlayerProgressProfile.
  BindProfileSection<PlayerProgressProfile>(container);
  // This service is the one type that List names as the user of FarmLevelsConfig, in its
  // AddOnlyFor call.
  BindService<FarmLevelsConfigProviderService>(container);
  container.Bind<FarmConditionKinds>();
  container.BindValue(PlayerExpLevel());  // farms give no experience, so hexes get no bonus from it
  // The shared part binds no PlayerExpLevel, so each mode supplies its own: a default one here,
  // the one from the saved profile in mall mode.
  InstallSharedBootstrap(container);
}

// Anything added here reaches both farm and mall mode, so a binding that suits only one of them
// belongs in that mode's installer.
void InstallSharedBootstrap(Container& container) {
  BindConfigSection<ApplicationConfig>(container);
  BindConfigSection<VibrationConfig>(container);
  BindConfigSection<GameAdsConfig>(container);

  // Moving one of these lines changes the order of saving and clearing. With the mode's own
  // section counted first, CurrencyProfile comes second and MetaMapProgressProfile ninth in this
  // sequence.
  BindProfileSection<CurrencyProfile>(container);
  BindProfileSection<GoalsProfile>(container);
  BindProfileSection<GameAnalyticsProfile>(container);
  BindProfileSection<CurrentShopProgressProfile>(container);
  BindProfileSection<ActivitiesProfile>(container);
  BindProfileSection<InappShopProfile>(container);
  BindProfileSection<StockProfile>(container);
  BindProfileSection<MetaMapProgressProfile>(container);

  container.Bind<ProfilesMediator>();
  container.Bind<CurrencyStorage>();
  container.Bind<ServerCommandsHandler>();
  container.Bind<InGameTimer>();
  container.Bind<MapConditionKinds>();
  container.Bind<VibrationBridge>();
  container.Bind<NextLevelDataProfilesPreparer>();
  container.Bind<PlayedTimeAnalytics>();
  container.Bind<GameAdsConfigDrawer>();
  container.Bind<GameScriptHooks>();

  // ---- planners
  container.Bind<ActionsPlannerStatus>();
  // The factory and the status object are bound once for the program, while the mall's focus and
  // session planners are bound by MallInstaller each time a mall is entered.
  container.Bind<ActionPlannerStrategiesFactory>();
  container.Bind<SceneSwitchActionPlanner>();

  InstallStorePurchases(container);
}

// ---- data files

void BootstrapConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container, _folder)); }

// Files listed here serve every module; those that only gameplay reads are listed by
// GameConfigInstaller, and the map's by MapConfigsInstaller.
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

// ---- panels

void BootstrapGamePanelsInstaller::InstallBindings(Container& container) {
  // Both popups use PanelParentType::Game and AsyncLoad, unlike the gameplay popups, which are
  // bound with BindPanel's default arguments.
  BindPanel(container, _settingsPopup, PanelParentType::Game, PanelOptions::AsyncLoad);
  BindPanel(container, _interstitialTimerPopup, PanelParentType::Game, PanelOptions::AsyncLoad);
}

}  // namespace Tidewell
