/*
 * Connects the mall's classes to the application: component types for templates, configuration
 * assets, and bindings for the boot and the gameplay container. The functions hold no state and
 * mainly register things; SelectReachedMall() acts at once, by resolving the configuration
 * provider and choosing the mall. Classes constructed afterwards read that choice, for example
 * LevelDecorator, which takes the entrance settings in its Construct().
 */
#include "game/mall/level/MallLevelBindings.h"

#include "framework/core/app/ContainerExtensions.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/BuyShopZonesStateController.h"
#include "game/mall/level/Level.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallMaxPurchaseZonePriceService.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/level/ModelTiling.h"
#include "game/mall/level/Stand.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/BuyShopPopup.h"
#include "game/mall/purchase/PurchaseAreaExtrasFill.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/shops/ShopBuilding.h"
#include "game/mall/upgrades/ShopLevelUpgrader.h"
#include "game/mall/upgrades/ShopLevelViews.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

// Templates name components without their namespace, and "Level" is the farm's.
class MallLevel : public Mall::Level {};

// The mall's page in the debug menu. It has no controls.
class ShopCheats : public Object, public IDebugEntry {
 public:
  std::string Name() const override { return "ShopCheats"; }
  bool Foldable() const override { return true; }
  float SortingWeight() const override { return 1; }
  DebugEntryResult Draw(Prefs&) override { return DebugEntryResult::Nothing; }
};

void AddMallLevelComponents() {
  // The derived MallLevel is registered here rather than its base. Level::Factory still works with
  // Mall::Level, which MallLevel extends without adding anything.
  ComponentRegister::Add<MallLevel, MallEntrance, MallZone, ModelTiling, Stand, StandPurchaseArea,
                         ShopLevelUpgradeIndicatorView, DeactivateWhenFinished>();
}

// MallsConfig covers the malls by number, so it can be listed before one is selected.
void ListMallsConfigs(ConfigAssets assets) { assets.Add<MallsConfig>(); }

void InstallMalls(Container& container) {
  BindService<OldMallConfigsProviderService>(container);
  container.Bind<ManagerCardsStorage>();
}

// MallLevelsConfig maps a level number to the environment and zones that LevelDecorator builds.
void ListMallLevelConfigs(ConfigAssets assets) { assets.Add<MallLevelsConfig>(); }

// LevelDecorator keeps a pointer into the selected mall's ShopsConfig(), so choosing another mall
// after its construction would leave it with the earlier entrance settings.
void SelectReachedMall(Container& container) { container.Get<OldMallConfigsProviderService>().SelectReachedMall(); }

// BuyShopZonesStateController and MallMaxPurchaseZonePriceService take LevelDecorator in their
// Construct(), so they depend on its binding. LevelDecorator in turn creates Level::Factory and
// MallZone::Factory through the container when it needs them, which is why neither is bound here.
void InstallMallLevel(Container& container) {
  container.Bind<Mall::LevelDecorator>();
  container.Bind<BuyShopZonesStateController>();
  container.Bind<MallMaxPurchaseZonePriceService>();
  container.Bind<ShopManager::Factory>();
  container.Bind<ShopLevelUpgrader::Factory>();
  container.Bind<ShopVfxPlayer>();
  container.Bind<CardManagersDistributor>();
  container.Bind<ShopCheats>();
}

// Separate from InstallMallLevel(), so the caller can put other bindings between the two.
void InstallManagersListeners(Container& container) {
  container.Bind<ShopManagersListener>();
  container.Bind<PackingTableManagersListener>();
}

}  // namespace Tidewell
