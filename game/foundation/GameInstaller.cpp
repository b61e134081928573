/*
 * Binds what lives in the farm module: goals, purchase areas, farm progress, characters, the
 * gameplay itself, interface and player stats. Profiles, the currency storage and the farm level
 * service are not bound here, as they come from BootstrapInstaller. Two objects already exist when
 * this runs, the cameras distributor and the joystick, and are handed over as instances. The order
 * of the lines is part of the behaviour, since it sets the order in which objects begin.
 */
#include "game/foundation/GameInstaller.h"

#include "framework/core/CommonProfile.h"
#include "framework/core/PlayedTimeProvider.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "framework/services/OutsideServices.h"
#include "framework/ui/PanelHelper.h"
#include "game/characters/CharacterInteractionAnimationsConfig.h"
#include "game/characters/CharacterInteractionsAnimationSystem.h"
#include "game/characters/VisitorCharacter.h"
#include "game/characters/VisitorCharacterPositionManager.h"
#include "game/characters/WorkerCharacter.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/GameGoalsController.h"
#include "game/conditions/GoalListenerChangeCurrency.h"
#include "game/economy/BuffsManager.h"
#include "game/economy/CurrencyStorage.h"
#include "game/economy/PlayerStatsController.h"
#include "game/economy/PlayerUpgradesStatsSource.h"
#include "game/farm/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/FarmGardenStatesFactory.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/FarmTouristsManipulatorProvider.h"
#include "game/farm/GalleryUpgradeElementView.h"
#include "game/farm/GameScreen.h"
#include "game/farm/GoalsPopup.h"
#include "game/farm/GoalsProfile.h"
#include "game/farm/LevelDecorator.h"
#include "game/farm/LevelsConfig.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/farm/PurchasableObjectBlockersHelper.h"
#include "game/farm/PurchaseAreaServicesLocator.h"
#include "game/farm/StorageProviderHelper.h"
#include "game/foundation/FarmFinisher.h"
#include "game/foundation/GameAdsBridge.h"
#include "game/foundation/GameAdsConfig.h"
#include "game/foundation/GameAnalyticsProfile.h"
#include "game/foundation/GameModules.h"
#include "game/foundation/Gameplay.h"
#include "game/foundation/MonoPoolsManager.h"
#include "game/foundation/PlayerSpawner.h"
#include "game/foundation/ProfilesMediator.h"
#include "game/foundation/VibrationBridge.h"
#include "game/foundation/WorldToUIConverter.h"
#include "game/interactive/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/PurchaseAreasRegister.h"
#include "game/tutorials/TutorialPlayStateProxy.h"
#include "game/ui/CurrencyWidgetsManager.h"
#include "game/ui/CurrencyWidgetsManagerConfig.h"
#include "game/ui/InterstitialTimerPopup.h"

namespace Tidewell {

// Objects that begin with the module do so in this order: goals, then the farm with its player, then what needs them.
void GameInstaller::InstallBindings(Container& container) {
  // ---- conditions and goals; conditions are asked to the very end
  container.Bind<GameConditionsController>().DisposeOrder(-10);
  // Stands ahead of the farm, so that goals have begun before the farm's objects do. A new object
  // that goals depend on has to go above this line.
  container.Bind<GameGoalsController>();
  container.Bind<GoalListenerChangeCurrency>();

  // ---- interactive objects and purchase areas
  container.Bind<PurchaseAreasRegister>();
  // Stands with the purchase areas because it belongs to the same group of bindings as their
  // register and services locator.
  container.Bind<GlobalPurchaseAreaBoughtObservable>();
  container.Bind<PurchasableObjectBlockersHelper>();
  container.Bind<PurchaseAreaServicesLocator>();

  // ---- the farm and its progress
  container.Bind<LevelDecorator>();
  container.Bind<DefaultGalleryUpgradeElementViewProvider>();
  // The factory is bound and not the view, so the code that needs views can make as many as it
  // wants. The same goes for completed goals, visitors and workers.
  container.Bind<GalleryUpgradeElementView::Factory>();
  container.Bind<GoalsPopup::CompletedGoalViewFactory>();

  // ---- farm simulation
  container.Bind<FarmGardenStatesFactory>();

  // ---- buildings
  container.Bind<StorageProviderHelper>();
  container.Bind<FarmTouristsManipulatorProvider>();

  // ---- characters
  container.Bind<VisitorCharacter::Factory>();
  // Bound once for the module, unlike the visitors themselves, which come from the factory above.
  container.Bind<VisitorCharacterPositionManager>();
  container.Bind<WorkerCharacter::Factory>();
  container.Bind<CharacterInteractionsAnimationSystem>();

  // ---- foundation
  container.Bind<GameAdsBridge>();
  container.Bind<Gameplay>();
  // MapInstaller binds this type too, as the map does not run this installer's bindings.
  container.Bind<MonoPoolsManager>();
  container.Bind<WorldToUIConverter>();
  // Needs objects from two places: PlayerProgressProfile and FarmLevelsConfigProviderService come
  // from BootstrapInstaller, and the GameplayToken is the one with which QuillmoorApp plays this
  // module.
  container.Bind<FarmFinisher>();
  container.Bind<PlayerSpawner>();
  // Dereferenced on the spot, so both this member and _joystick must be set before InstallBindings
  // runs; the container gets objects that it did not create.
  container.BindInstance(*_camerasDistributor);
  container.BindInstance(*_joystick);

  // ---- interface
  container.Bind<CurrencyWidgetsManager>();

  // ---- boosts, upgrades and stats
  container.Bind<BuffsManager>();
  container.Bind<PlayerUpgradesStatsSource>();
  // Comes after BuffsManager and PlayerUpgradesStatsSource. Keep new sources of stats above it, so
  // that they begin before the controller where the order of beginning matters.
  container.Bind<PlayerStatsController>();

  // ---- tutorials
  container.Bind<TutorialPlayStateProxy>();

  // ---- cheats
}

}  // namespace Tidewell
