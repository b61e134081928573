#include "game/mall/objects/ShopObjectsBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelBindings.h"
#include "game/ads/GameAdsBridge.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/pools/BaseMonoPoolable.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/converters/ContainersLoadZone.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/FoodTruckConverter.h"
#include "game/mall/converters/RequireProductIndicatorView.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/IceRinkCabin.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductCaption.h"
#include "game/mall/objects/ShopExitTrigger.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/purchase/OldPurchaseAreaIndicator.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/purchase/PurchaseAreaExtrasFill.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/staff/CashierAnimationController.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"

namespace Tidewell {

void AddShopObjectsComponents() {
  ComponentRegister::Add<AnimatedCollidersObject, AutomaticProductSource, InfiniteProductSource,
                         ManualProductsContainer, StackProductsContainer, TrashCan, OldCashBox, PackingBox,
                         DirtableObject, DirtableObjectConverter, IceRinkCabin, WorkerSpawnPoint, ShopExitTrigger>();
  ComponentRegister::Add<BaseMonoPoolable, ProductCaption>();
  ComponentRegister::Add<ContainersLoadZone, ConverterProductSource, FoodTruckConverter, FoodTruckProductContainer,
                         RequireProductIndicatorView>();
  ComponentRegister::Add<OldPurchaseArea, OldPurchaseAreaIndicator, OldShopPurchaseZone,
                         PurchaseAreaFillWithExtrasPopup>();
  ComponentRegister::Add<CashierAnimationController, ShopManagerCharacter, ShopStaffManager,
                         StaffUpgradeIndicatorView>();
}

void InstallShopObjects(Container& container) {
  container.Bind<PackingBox::Factory>();
  container.Bind<PurchaseAreasVfxController>();
}

void InstallExtrasFill(Container& container) {
  BindPanel(container, TemplateRef<PurchaseAreaFillWithExtrasPopup>("templates/mall/ui/FillBubble"));
  container.Bind<PurchaseAreaExtrasFillManager>();
}

}  // namespace Tidewell
