/*
 * Binds the config sections, then the profile sections, then the objects and planners of the
 * bootstrap stage. Some of these are asked for by classes outside this installer: QuillmoorApp
 * takes NextLevelDataProfilesPreparer, while FarmFinisher takes PlayerProgressProfile and
 * FarmLevelsConfigProviderService. Order counts above all for the profiles, because saving and
 * clearing follow it.
 */
#include "game/foundation/BootstrapInstaller.h"

#include "framework/core/ContainerExtensions.h"
#include "framework/core/ModuleHistory.h"
#include "framework/core/PlayedTimeProvider.h"
#include "framework/core/ProfileSaverService.h"
#include "framework/services/AnalyticsService.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/GoalsProfile.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/ActionPlannerStrategiesFactory.h"
#include "game/foundation/ActionsPlannerStatus.h"
#include "game/foundation/ActivitiesProfile.h"
#include "game/foundation/ApplicationConfig.h"
#include "game/foundation/CurrencyProfile.h"
#include "game/foundation/CurrentShopProgressProfile.h"
#include "game/foundation/GameAdsConfig.h"
#include "game/foundation/GameAnalyticsProfile.h"
#include "game/foundation/GameScriptHooks.h"
#include "game/foundation/InGameTimer.h"
#include "game/foundation/InappLimitedOffersCountTracker.h"
#include "game/foundation/InappShopProfile.h"
#include "game/foundation/MetaMapProgressProfile.h"
#include "game/foundation/NextLevelDataProfilesPreparer.h"
#include "game/foundation/ProfilesMediator.h"
#include "game/foundation/SceneSwitchActionPlanner.h"
#include "game/foundation/ServerCommandsHandler.h"
#include "game/foundation/StockProfile.h"
#include "game/foundation/VibrationBridge.h"
#include "game/store/InappShopManager.h"

namespace Tidewell {

void BootstrapInstaller::InstallBindings(Container& container) {
  BindConfigSection<ApplicationConfig>(container);
  BindConfigSection<VibrationConfig>(container);
  BindConfigSection<GameAdsConfig>(container);

  // Saved in this order, and cleared in this order when the player moves on to the next farm.
  BindProfileSection<PlayerProgressProfile>(container);
  // A new profile belongs in this run, at the place where it should be saved and cleared among the
  // others; moving a line changes both orders at once.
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
  // Bound as a service, unlike its neighbours. BootstrapConfigInstaller names this type when it
  // adds FarmLevelsConfig, so replacing it means changing both installers.
  BindService<FarmLevelsConfigProviderService>(container);
  container.Bind<VibrationBridge>();
  container.Bind<NextLevelDataProfilesPreparer>();
  container.Bind<GameScriptHooks>();

  // ---- planners
  container.Bind<ActionsPlannerStatus>();
  container.Bind<ActionPlannerStrategiesFactory>();
  // SceneSwitchActionPlannerConfig is added in BootstrapConfigInstaller, while the other planner
  // configs are listed in GameConfigInstaller.
  container.Bind<SceneSwitchActionPlanner>();

  // ---- store
  container.Bind<InappLimitedOffersCountTracker>();
}

}  // namespace Tidewell
