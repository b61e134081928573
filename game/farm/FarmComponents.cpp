/*
 * Registers the component types of the farm with ComponentRegister, from the screen and the
 * purchase areas through gardens, water and storage to the market and the upgrades. There is a
 * single function, and its calls are grouped by the part that the types play in the farm's work.
 * Nothing is created here: the types are only handed over as template arguments.
 */
#include "game/farm/FarmComponents.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/goals/GameGoalsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/farm/galleries/FarmGallery.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/goals/GoalsPopup.h"
#include "game/farm/hud/DropItemHudButtonController.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/hud/GoalsHudButtonController.h"
#include "game/farm/hud/PlayerHudButtonController.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/Level.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/GalleryPurchaseArea.h"
#include "game/farm/purchase/GrowInAnimation.h"
#include "game/farm/purchase/InteractiveObjectPurchaseArea.h"
#include "game/farm/purchase/NodeGauge.h"
#include "game/farm/purchase/PurchaseAreaCostCell.h"
#include "game/farm/purchase/PurchaseAreaCostCellGrid.h"
#include "game/farm/purchase/PurchaseAreaIndicator.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/staff/GalleryStaffZoneUpgradesParticlesView.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradeElementView.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"
#include "game/farm/water/WaterGeneratorProgressWidget.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

// Each type is written out by hand. A misspelt name fails to compile, but nothing here notices a
// component that was left out, so a new one has to be added to one of these lists. The groups are
// for the reader: all calls go to the same register, and moving a type from one group to another
// still registers it.
void AddFarmComponents() {
  // GameScreen and GoalsPopup are panels that describe no fields of their own yet, but they are
  // registered like the rest.
  ComponentRegister::Add<GameScreen, GoalsPopup, Level>();
  // The HUD's button controllers are separate components, so they are listed beside GameScreen and
  // don't come with it.
  ComponentRegister::Add<DropItemHudButtonController, GoalsHudButtonController, PlayerHudButtonController>();
  // What is sold, and what it costs.
  ComponentRegister::Add<GalleryPurchaseArea, InteractiveObjectPurchaseArea, NodeGauge, PurchaseAreaCostCell,
                         PurchaseAreaCostCellGrid, PurchaseAreaIndicator, GrowInAnimation>();
  // What grows, what waters it, and where it lies ready.
  ComponentRegister::Add<FarmGallery, FarmGarden, FarmGardenZone, FarmGardenZonePurchaseArea, FarmWaterGenerator,
                         FarmWaterGeneratorPurchaseArea, WaterGeneratorProgressWidget>();
  // Belongs to the group above: this is where the products lie ready.
  ComponentRegister::Add<ProductsStorage>();
  // Where it is sold.
  ComponentRegister::Add<GalleryStaffManager, MarketCashBox, MarketCashboxPurchaseArea, MarketGallery, MarketStorage,
                         StaffUpgradeZone>();
  // Upgrades of places.
  ComponentRegister::Add<GalleryStaffZoneUpgradesParticlesView, GalleryUpgradeElementView, GalleryUpgradesIndicatorView,
                         GalleryUpgradesParticlesView, GalleryUpgradesPopup>();
}

}  // namespace Tidewell
