#include "game/farm/purchase/FarmPurchaseBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/FarmMaxPurchaseZonePriceService.h"
#include "game/farm/purchase/GalleryPurchaseArea.h"
#include "game/farm/purchase/InteractiveObjectPurchaseArea.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchaseAreaCostCell.h"
#include "game/farm/purchase/PurchaseAreaCostCellGrid.h"
#include "game/farm/purchase/PurchaseAreaIndicator.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {

void AddFarmPurchaseComponents() {
  ComponentRegister::Add<GalleryPurchaseArea, InteractiveObjectPurchaseArea, PurchaseAreaCostCell,
                         PurchaseAreaCostCellGrid, PurchaseAreaIndicator>();
}

void InstallFarmPurchase(Container& container) {
  container.Bind<PurchasableObjectBlockersHelper>();
  container.Bind<PurchaseAreaServicesLocator>();
  container.Bind<FarmMaxPurchaseZonePriceService>();
}

}  // namespace Tidewell
