/*
 * Fills the container of the map module through separate installers for scene objects, data files,
 * panels and debug sources. `MapInstaller` joins shared groups of bindings, such as conditions,
 * goals and tutorials, with classes bound by type and camera components bound as existing
 * instances. The installers share no state here; each one writes to the container passed to it.
 */
#include "game/app/installers/MapInstaller.h"

#include "engine/ui/RectTransform.h"
#include "framework/ui/PanelBindings.h"
#include "game/ads/AdsBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceStorageDebug.h"
#include "game/economy/stats/PlayerStatsDebugSource.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/session/GameModules.h"
#include "game/goals/GoalsBindings.h"
#include "game/metamap/MetaMapBindings.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"
#include "game/metamap/camera/MetaMapCameraStateProvider.h"
#include "game/store/StoreBindings.h"
#include "game/tutorials/TutorialsBindings.h"
#include "game/ui/GameUiBindings.h"

namespace Tidewell {

// ---- objects

void MapInstaller::DescribeFields(FieldList<MapInstaller>& f) {
  // `InstallBindings` dereferences these three links without a check, so they must be set before
  // it runs.
  FIELD(_cameraPositionController).Required();
  FIELD(_cameraZoomController).Required();
  FIELD(_cameraStateProvider).Required();
}

void MapInstaller::InstallBindings(Container& container) {
  InstallConditions(container);
  InstallGoalCounters(container);
  InstallAds(container);
  InstallGameUi(container);
  container.Bind<MonoPoolsManager>();
  container.Bind<WorldToUIConverter>();
  // The camera components already exist as linked objects, so the container is given these
  // instances instead of creating its own.
  container.BindInstance(*_cameraPositionController);
  container.BindInstance(*_cameraZoomController);
  container.BindInstance(*_cameraStateProvider);
  InstallMonthlyCard(container);
  InstallMetaMap(container);
  InstallTutorials(container);
}

// ---- data files

void MapConfigsInstaller::InstallBindings(Container& container) { List(ConfigAssets(container)); }

// Static and apart from `InstallBindings`, so that the list can also be applied to a
// `ConfigAssets` without an installer object.
void MapConfigsInstaller::List(ConfigAssets assets) { ListMetaMapConfigs(assets); }

// ---- screen and popups

void MapGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _mapScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);
  BindPanel(container, _stockHexUpgradePopup, PanelParentType::Game, PanelOptions::AsyncLoad);
  BindPanel(container, _mallHexUpgradePopup, PanelParentType::Game, PanelOptions::AsyncLoad);
}

// ---- debug menu

void MapGameDebugInstaller::InstallBindings(Container& container) {
  container.Bind<PlayerStatsDebugSource>();
  container.Bind<ResourceStorageDebug>();
}

}  // namespace Tidewell
