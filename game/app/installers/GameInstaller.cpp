#include "game/app/installers/GameInstaller.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/OutsideServices.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelHelper.h"
#include "game/ads/GameAdsBridge.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/app/Gameplay.h"
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/goals/GameGoalsController.h"
#include "game/conditions/goals/GoalListenerChangeCurrency.h"
#include "game/conditions/goals/GoalsProfile.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/PlayerStatsController.h"
#include "game/economy/stats/PlayerUpgradesStatsSource.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/goals/GoalsPopup.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradeElementView.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/tutorials/TutorialPlayStateProxy.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"
#include "game/ui/currency/CurrencyWidgetsManagerConfig.h"

namespace Tidewell {

void GameInstaller::DescribeFields(FieldList<GameInstaller>& f) {
  FIELD(_camerasDistributor).Required();
  FIELD(_joystick).Required();
}

// Objects that begin with the module do so in this order: goals, then the farm with its player, then what needs them.
void GameInstaller::InstallBindings(Container& container) {
  // ---- conditions and goals; conditions are asked to the very end
  container.Bind<GameConditionsController>().DisposeOrder(-10);
  container.Bind<GameGoalsController>();
  container.Bind<GoalListenerChangeCurrency>();

  // ---- interactive objects and purchase areas
  container.Bind<PurchaseAreasRegister>();
  container.Bind<GlobalPurchaseAreaBoughtObservable>();
  container.Bind<PurchasableObjectBlockersHelper>();
  container.Bind<PurchaseAreaServicesLocator>();

  // ---- the farm and its progress
  container.Bind<LevelDecorator>();
  container.Bind<DefaultGalleryUpgradeElementViewProvider>();
  container.Bind<GalleryUpgradeElementView::Factory>();
  container.Bind<GoalsPopup::CompletedGoalViewFactory>();

  // ---- farm simulation
  container.Bind<FarmGardenStatesFactory>();

  // ---- buildings
  container.Bind<StorageProviderHelper>();
  container.Bind<FarmTouristsManipulatorProvider>();

  // ---- characters
  container.Bind<VisitorCharacter::Factory>();
  container.Bind<VisitorCharacterPositionManager>();
  container.Bind<WorkerCharacter::Factory>();
  container.Bind<CharacterInteractionsAnimationSystem>();

  // ---- foundation
  container.Bind<GameAdsBridge>();
  container.Bind<Gameplay>();
  container.Bind<MonoPoolsManager>();
  container.Bind<WorldToUIConverter>();
  container.Bind<FarmFinisher>();
  container.Bind<PlayerSpawner>();
  container.BindInstance(*_camerasDistributor);
  container.BindInstance(*_joystick);

  // ---- interface
  container.Bind<CurrencyWidgetsManager>();

  // ---- boosts, upgrades and stats
  container.Bind<BuffsManager>();
  container.Bind<PlayerUpgradesStatsSource>();
  container.Bind<PlayerStatsController>();

  // ---- tutorials
  container.Bind<TutorialPlayStateProxy>();

  // ---- cheats
}

}  // namespace Tidewell
