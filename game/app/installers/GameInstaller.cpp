/*
 * Fills the gameplay module's container for a farm. GameInstaller binds the shared objects through
 * InstallShared, then the farm, Gameplay and the systems that follow it; since objects begin in
 * binding order, this sequence is also their start order. Separate installers register the data
 * files, the screen with its popups, and the debug page. The shared base classes are reused by the
 * mall's installers.
 */
#include "game/app/installers/GameInstaller.h"

#include "framework/services/notifications/NotificationsService.h"
#include "framework/ui/PanelBindings.h"
#include "game/ads/AdsBindings.h"
#include "game/app/Gameplay.h"
#include "game/app/planners/ActionPlannerConfigs.h"
#include "game/characters/CharactersBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/economy/boosts/BoostsBindings.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceStorageDebug.h"
#include "game/economy/stats/StatsBindings.h"
#include "game/farm/FarmBindings.h"
#include "game/farm/cheats/CheatsBindings.h"
#include "game/foundation/FoundationBindings.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/session/IGameHud.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/GoalsBindings.h"
#include "game/goals/showme/ShowMeBindings.h"
#include "game/interactive/InteractiveBindings.h"
#include "game/mall/MallBindings.h"
#include "game/tutorials/TutorialsBindings.h"
#include "game/ui/GameUiBindings.h"

namespace Tidewell {

// ---- objects

void BaseGameInstaller::InstallShared(Container& container) {
  // The camera distributor and joystick already exist in the scene, so they are bound as instances
  // instead of being created by the container. Both links are dereferenced unchecked and rely on
  // being marked Required.
  container.BindInstance(*_camerasDistributor);
  container.BindInstance(*_joystick);
  InstallConditions(container);
  InstallGoals(container);
  InstallShowMe(container);
  InstallInteractive(container);
  InstallCharacters(container);
  InstallFoundation(container);
  InstallAds(container);
  InstallGameUi(container);
  InstallTutorials(container);
}

// InstallShared is not called automatically by the base, so each derived installer must call it,
// and do so before binding its level.
void GameInstaller::InstallBindings(Container& container) {
  InstallShared(container);
  InstallFarm(container);
  // Gameplay begins after the shared objects and the farm, but before cheats, boosts and stats.
  container.Bind<Gameplay>();
  InstallCheats(container);
  InstallBoosts(container);
  InstallStats(container);
}

// ---- data files

void GameConfigInstaller::InstallBindings(Container& container) { List(ConfigAssets(container, _folder)); }

// The assets object is passed along to each area, so all these files are looked up with the same
// container and folder.
void GameConfigInstaller::List(ConfigAssets assets) {
  assets.Add<ActionsPlannerConfig>();
  assets.Add<MallApplicationFocusActionPlannerConfig>();
  assets.Add<StartSessionActionPlannerConfig>();
  ListFoundationConfigs(assets);
  ListCharactersConfigs(assets);
  ListBoostsConfigs(assets);
  ListShowMeConfigs(assets);
  ListTutorialsConfigs(assets);
  ListMallConfigs(assets);
  ListFarmConfigs(assets);
}

// ---- screen and popups

void BaseGamePanelsInstaller::InstallBindings(Container& container) {
  // These three popups serve both modes; MallPanelsInstaller reaches them through the same base
  // method.
  BindPanel(container, _capacityBuffPopup);
  BindPanel(container, _speedBuffPopup);
  BindPanel(container, _moneyBuffPopup);
}

void GamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _gameScreen);
  BindPanel(container, _goalsPopup);
  BindPanel(container, _galleryUpgradesPopup);
  BindPanel(container, _playerCharactersPopup);
  // The class name in front is needed: the method is virtual, and a plain InstallBindings call
  // would call this override again without end.
  BaseGamePanelsInstaller::InstallBindings(container);
}

// ---- debug menu

void GameDebugInstaller::InstallBindings(Container& container) { container.Bind<ResourceStorageDebug>(); }

}  // namespace Tidewell
