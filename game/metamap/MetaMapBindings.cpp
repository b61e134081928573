/*
 * Makes the map feature known to the rest of the program in three separate steps: component types,
 * services in the container, and configuration assets. The steps depend on one another through
 * their types. For example, MetaMapModuleManager is bound here, takes the bound MapLevel::Factory
 * and the listed MapLevelsConfig, and creates a MapLevel, which is registered as a component. A
 * new class of the feature therefore needs an entry in the function that matches its role.
 */
#include "game/metamap/MetaMapBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/ads/GameAdsBridge.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/IIncomeBonusProvider.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/metamap/MetaMapModuleManager.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/activities/MapActivitiesManager.h"
#include "game/metamap/activities/MapActivitiesTimer.h"
#include "game/metamap/activities/MapHexBreakdownStrategyHelper.h"
#include "game/metamap/camera/CameraControlsConfig.h"
#include "game/metamap/camera/CameraFocusController.h"
#include "game/metamap/camera/CameraLookZone.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"
#include "game/metamap/camera/DragGestureCameraMover.h"
#include "game/metamap/camera/DragGestureDetector.h"
#include "game/metamap/camera/MetaMapCameraStateProvider.h"
#include "game/metamap/camera/PinchGestureDetector.h"
#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/effects/OneShotEffect.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/grid/HexCluster.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/grid/HexMapGridClickHandler.h"
#include "game/metamap/grid/HexMapGridDebugView.h"
#include "game/metamap/grid/HexRegion.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/hexes/HexAnimation.h"
#include "game/metamap/hexes/HexMeshControllers.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/level/MapLayout.h"
#include "game/metamap/level/MapLevel.h"
#include "game/metamap/production/CurrenciesProducerHexProfileDataFactory.h"
#include "game/metamap/production/MallHex.h"
#include "game/metamap/production/ShopHex.h"
#include "game/metamap/roads/Car.h"
#include "game/metamap/roads/CarsSpawner.h"
#include "game/metamap/roads/MetaMapCarsConfig.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/metamap/tutorial/MapTutorialSteps.h"
#include "game/metamap/tutorial/MetaMapTutorialUiHexCollectIndicator.h"
#include "game/metamap/ui/HexBubbles.h"
#include "game/metamap/ui/HexIndicatorViews.h"
#include "game/metamap/ui/HexLevelIndicatorView.h"
#include "game/metamap/ui/HexUpgradePopups.h"
#include "game/metamap/ui/MapScreen.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

// Registers types only and creates no objects. The calls are grouped by area, and a new component
// belongs in the group of its area.
void AddMetaMapComponents() {
  // The level and its grid. The debug views are registered unconditionally, together with the
  // rest.
  ComponentRegister::Add<MapLevel, HexMapGrid, HexMapGridClickHandler, HexMapGridDebugView,
                         HexMapGridDebugNeighboursView, HexContinent, HexCluster, HexRegion, HexArea>();
  // The hexes and what animates or moves on them. Car is listed here as a component, while its
  // factory is bound in InstallMetaMap.
  ComponentRegister::Add<EmptyHex, RoadHex, StockHex, ShopHex, MallHex, NonSkinnedHexMeshController,
                         SkinnedHexMeshController, HexAnimation, Car, OneShotEffect>();
  ComponentRegister::Add<CameraLookZone, CameraPositionController, CameraZoomController, MetaMapCameraStateProvider,
                         DragGestureDetector>();
  // The map screen, the upgrade popups and the indicators and bubbles of single hexes.
  ComponentRegister::Add<MapScreen, CoinsProducerHexUpgradePopup, StockHexUpgradePopup, SingleHexCurrencyIndicatorView,
                         MultipleHexCurrenciesIndicatorView, HexLevelIndicatorView, HexBuyLabel, BrokenHexBubble,
                         HexNotWorkingBubble>();
  ComponentRegister::Add<MetaMapMoveCameraToObjectTutorialStep, MetaMapWaitBuyHexTutorialStep,
                         MetaMapWaitClickByWorldUiObject, MetaMapTutorialUiHexCollectIndicator>();
  // Condition data is not a component, so it is added to the kinds of BaseStaticConditionData
  // instead of the component register.
  BaseStaticConditionData::AddKinds<HexesBoughtCountConditionData>();
}

// Binds the services of the map. The order matters for the last three bindings, so new services
// that do not depend on it are best added above them.
void InstallMetaMap(Container& container) {
  container.Bind<CurrenciesProducerHexProfileDataFactory>();
  container.Bind<CameraFocusController>();
  container.Bind<DragGestureCameraMover>();
  container.Bind<PinchGestureDetector>();
  container.Bind<MapHexBreakdownStrategyHelper>();
  // The factory is bound rather than a level: MetaMapModuleManager requests the level from it in
  // Begin and disposes that level itself.
  container.Bind<MapLevel::Factory>();
  container.Bind<HexMapVfxController>();
  container.Bind<Car::Factory>();
  container.Bind<CarsSpawner>();
  // They begin in this order: a saved breakdown is resumed only after the level has restored it.
  container.Bind<MetaMapModuleManager>().NonLazy();
  // The activities come after the module manager because its Begin creates the level before it
  // returns. The map screen gives no such guarantee: it loads asynchronously and may still be
  // missing when these two begin.
  container.Bind<MapActivitiesTimer>();
  container.Bind<MapActivitiesManager>();
}

// Lists the configurations by type only; their contents are described by the types themselves.
void ListMetaMapConfigs(ConfigAssets assets) {
  assets.Add<CameraControlsConfig>();
  // Supplies the prefab of the first level, without which MetaMapModuleManager has nothing to pass
  // to the level factory.
  assets.Add<MapLevelsConfig>();
  assets.Add<MetaMapCarsConfig>();
  assets.Add<HexMapVfxConfig>();
}

}  // namespace Tidewell
