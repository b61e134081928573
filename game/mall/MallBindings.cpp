#include "game/mall/MallBindings.h"

#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/config/PriceOptionViewConfig.h"
#include "game/mall/activities/ActivitiesBindings.h"
#include "game/mall/conditions/ConditionDescriptionsConfig.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/CommonShopObjectsConfig.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/goals/MallGoalsBindings.h"
#include "game/mall/hud/MallScreensBindings.h"
#include "game/mall/level/MallLevelBindings.h"
#include "game/mall/look/ShopLook.h"
#include "game/mall/objects/ShopObjectsBindings.h"
#include "game/mall/offline/OfflineIncomeBindings.h"
#include "game/mall/progression/ProgressionBindings.h"
#include "game/mall/purchase/PurchaseAreasVfxConfig.h"
#include "game/mall/shops/ShopsBindings.h"
#include "game/mall/stock/StockBindings.h"
#include "game/mall/tutorial/MallTutorialBindings.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

void AddMallComponents() {
  // ---- level
  AddMallLevelComponents();

  // ---- objects and staff
  AddShopObjectsComponents();

  // ---- shops
  AddShopsComponents();
  AddShopLookComponents();

  // ---- warehouse
  AddStockComponents();

  // ---- events
  AddActivitiesComponents();

  // ---- screens
  AddProgressionComponents();
  AddMallScreensComponents();
  AddOfflineIncomeComponents();

  // ---- goals and guidance
  AddMallGoalsComponents();
  AddMallTutorialComponents();
}

void ListMallConfigs(ConfigAssets assets) {
  assets.Add<CurrencyViewsConfig>();
  assets.Add<PriceOptionViewConfig>();
  assets.Add<PlayerExpLevelsConfig>();
  assets.Add<PlayerSkinsConfig>();
  assets.Add<PlayerExpRewardViewsConfig>();
  assets.Add<ShopVfxConfig>();
  assets.Add<PurchaseAreasVfxConfig>();
  assets.Add<ConditionDescriptionsConfig>();
  assets.Add<CommonManagersUpgradesConfig>();
  assets.Add<CommonShopObjectsConfig>();
}

}  // namespace Tidewell
