#include "game/mall/stock/StockBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/ui/PanelBindings.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/config/CommonShopObjectsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/ConverterUpgradeIndicators.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/mall/purchase/PurchaseAreaExtrasFill.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/ChangePlayerCameraDistanceTrigger.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/GateViews.h"
#include "game/mall/stock/MetaCurrencyBuff.h"
#include "game/mall/stock/StockConfig.h"
#include "game/mall/stock/StockLevelUpgrader.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell {

void AddStockComponents() {
  ComponentRegister::Add<Stock, StockPurchaseArea, StockElementPurchaseArea, ChangePlayerCameraDistanceTrigger,
                         GateOrderController, GateOrderBubble, GateBubbleItem, TruckViewController, FuelConverter,
                         FuelConverterLoadZone, FuelConverterProgressWidget, ProductsConverterUpgradeIndicatorView,
                         PackingTableConverter, PackingTableConverterUpgradeIndicatorView, MetaCurrencyBuffPopup>();
}

void InstallStock(Container& container) {
  container.Bind<Stock::Factory>();
  container.Bind<StockLevelUpgrader::Factory>();
  container.Bind<StockUpgradeVfxPlayer>();
  container.Bind<GateOrderController::Configurator>();
  container.Bind<BoxTypeAccessibilityService>();
  container.Bind<DefaultProductConverterUpgradeController::Factory>();
  container.Bind<PackingTableProductConverterUpgradeController::Factory>();
  container.Bind<PackingTableManager::Factory>();
  container.Bind<MetaCurrencyBuffStrategy::Factory>();
  container.Bind<CurrencyShowMeManager>();
}

void InstallStockPanels(Container& container) {
  BindPanel(container, TemplateRef<MetaCurrencyBuffPopup>("templates/mall/stock/MetaBoost"));
}

void ListStockConfigs(ConfigAssets assets) {
  assets.Add<CommonStockTablesManagersUpgradesConfig>();
  assets.Add<StockUpgradeVfxConfig>();
}

}  // namespace Tidewell
