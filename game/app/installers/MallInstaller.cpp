/*
 * Fills the gameplay module's container for a mall. The reached mall is selected first, then the
 * data files and shared objects are bound, followed by the level, its shops and the systems built
 * on them. Objects begin in binding order, so each group stands after those it relies on: the
 * screen after the objects it reads, the planners after the objects their actions use.
 * MallPanelsInstaller adds the matching panels.
 */
#include "game/app/installers/MallInstaller.h"

#include "framework/core/app/MonoFacade.h"
#include "framework/services/notifications/NotificationsService.h"
#include "game/app/Gameplay.h"
#include "game/app/installers/MallBootstrapInstaller.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionPlanners.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BoostsBindings.h"
#include "game/economy/stats/StatsBindings.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/activities/ActivitiesBindings.h"
#include "game/mall/goals/MallGoalsBindings.h"
#include "game/mall/hud/MallScreensBindings.h"
#include "game/mall/level/MallLevelBindings.h"
#include "game/mall/objects/ShopObjectsBindings.h"
#include "game/mall/offline/OfflineIncomeBindings.h"
#include "game/mall/progression/ProgressionBindings.h"
#include "game/mall/shops/ShopsBindings.h"
#include "game/mall/stock/StockBindings.h"
#include "game/mall/tutorial/MallTutorialBindings.h"
#include "game/store/StoreBindings.h"
#include "game/store/offers/OffersBindings.h"
#include "game/store/shop/InappShopBindings.h"

namespace Tidewell {

void MallInstaller::List(ConfigAssets assets) {
  // ---- level
  ListMallLevelConfigs(assets);

  // ---- warehouse
  ListStockConfigs(assets);

  // ---- store
  ListInappShopConfigs(assets);

  // ---- offers
  ListOffersConfigs(assets);
}

void MallInstaller::InstallBindings(Container& container) {
  // Keep this first: the data files and the level are bound after the selection has been made.
  SelectReachedMall(container);
  // Uses the same folder as MallBootstrapInstaller, whose List covers the files read by the
  // program-wide objects.
  List(ConfigAssets(container, MallDataFolder));
  // Conditions, goals, characters and cameras must be bound before the level, just as
  // GameInstaller does for a farm.
  InstallShared(container);

  // ---- the level, with its player
  InstallMallLevel(container);

  // ---- shops and their objects
  InstallShops(container);
  InstallShopObjects(container);

  // ---- warehouse
  InstallStock(container);

  // ---- experience and skins
  InstallProgression(container);

  // ---- what needs the zones or the player
  InstallManagersListeners(container);
  // Boosts and stats come before Gameplay here, whereas GameInstaller binds them after it, so
  // their start order differs between the two modes.
  InstallBoosts(container);
  InstallStats(container);
  InstallActivities(container);
  InstallExtrasFill(container);

  // ---- the screen, which reads what the objects above create in Begin
  container.Bind<Gameplay>();

  // ---- store and offers
  InstallMonthlyCard(container, "templates/mall/ui/MonthlyCardPopup");
  InstallInappShop(container);
  // The purchases behind the shop and offers are bound for the whole program by
  // MallBootstrapInstaller; these objects are created anew with each mall.
  InstallOffers(container);
  InstallOfflineIncome(container);

  // ---- guidance
  InstallMallGoals(container);
  InstallMallGuidance(container);

  // ---- planners, whose actions use the objects above
  container.Bind<MallApplicationFocusActionPlanner>();
  // Last in the order, so this planner begins once everything else bound here has begun.
  container.Bind<StartSessionActionPlanner>();
}

void MallPanelsInstaller::InstallBindings(Container& container) {
  // ---- screen and popups
  InstallMallScreens(container);
  InstallActivitiesPanels(container);

  // ---- boosts
  InstallStockPanels(container);
  // Adds the three buff popups. The call names the base class because an unqualified one would
  // recurse into this override.
  BaseGamePanelsInstaller::InstallBindings(container);
}

}  // namespace Tidewell
