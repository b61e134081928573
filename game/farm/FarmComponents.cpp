#include "game/farm/FarmComponents.h"

#include "framework/core/CommonProfile.h"
#include "framework/services/AdsService.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/GameGoalsController.h"
#include "game/economy/BuffsManager.h"
#include "game/economy/CurrencyStorage.h"
#include "game/economy/IPlayerUpgradesInfoProvider.h"
#include "game/farm/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/DropItemHudButtonController.h"
#include "game/farm/FarmGallery.h"
#include "game/farm/FarmGarden.h"
#include "game/farm/FarmGardenStatesFactory.h"
#include "game/farm/FarmGardenZone.h"
#include "game/farm/FarmGardenZonePurchaseArea.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/FarmWaterGenerator.h"
#include "game/farm/FarmWaterGeneratorPurchaseArea.h"
#include "game/farm/GalleryPurchaseArea.h"
#include "game/farm/GalleryStaffManager.h"
#include "game/farm/GalleryStaffZoneUpgradesParticlesView.h"
#include "game/farm/GalleryUpgradeElementView.h"
#include "game/farm/GalleryUpgradesIndicatorView.h"
#include "game/farm/GalleryUpgradesPopup.h"
#include "game/farm/GameScreen.h"
#include "game/farm/GoalsHudButtonController.h"
#include "game/farm/GoalsPopup.h"
#include "game/farm/IGalleryUpgradeElementViewProvider.h"
#include "game/farm/InteractiveObjectPurchaseArea.h"
#include "game/farm/Level.h"
#include "game/farm/MarketCashBox.h"
#include "game/farm/MarketCashboxPurchaseArea.h"
#include "game/farm/MarketGallery.h"
#include "game/farm/MarketStorage.h"
#include "game/farm/NodeGauge.h"
#include "game/farm/PlayerHudButtonController.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/farm/ProductsStorage.h"
#include "game/farm/PurchaseAreaCostCell.h"
#include "game/farm/PurchaseAreaCostCellGrid.h"
#include "game/farm/PurchaseAreaIndicator.h"
#include "game/farm/PurchaseAreaServicesLocator.h"
#include "game/farm/Sprouting.h"
#include "game/farm/StaffUpgradeZone.h"
#include "game/farm/StorageProviderHelper.h"
#include "game/farm/WaterGeneratorProgressWidget.h"
#include "game/foundation/FarmFinisher.h"
#include "game/foundation/ILazyPlayerInstanceProvider.h"
#include "game/foundation/PlayerUpgradesConfig.h"
#include "game/foundation/ProfilesMediator.h"

namespace Tidewell {

void AddFarmComponents() {
  ComponentRegister::Add<GameScreen, GoalsPopup, Level>();
  ComponentRegister::Add<DropItemHudButtonController, GoalsHudButtonController, PlayerHudButtonController>();
  // What is sold, and what it costs.
  ComponentRegister::Add<GalleryPurchaseArea, InteractiveObjectPurchaseArea, NodeGauge, PurchaseAreaCostCell,
                         PurchaseAreaCostCellGrid, PurchaseAreaIndicator, Sprouting>();
  // What grows, what waters it, and where it lies ready.
  ComponentRegister::Add<FarmGallery, FarmGarden, FarmGardenZone, FarmGardenZonePurchaseArea, FarmWaterGenerator,
                         FarmWaterGeneratorPurchaseArea, WaterGeneratorProgressWidget>();
  ComponentRegister::Add<ProductsStorage>();
  // Where it is sold.
  ComponentRegister::Add<GalleryStaffManager, MarketCashBox, MarketCashboxPurchaseArea, MarketGallery, MarketStorage,
                         StaffUpgradeZone>();
  // Upgrades of places.
  ComponentRegister::Add<GalleryStaffZoneUpgradesParticlesView, GalleryUpgradeElementView, GalleryUpgradesIndicatorView,
                         GalleryUpgradesParticlesView, GalleryUpgradesPopup>();
}

}  // namespace Tidewell
