/*
 * Connects the store to the program in four separate steps: component types, config assets,
 * purchase services and gameplay bindings. The last two are apart so that purchases can be granted
 * from a container that knows nothing of the popups. A new popup needs an entry in two steps, its
 * component type in the first and its template in the last.
 */
#include "game/store/shop/InappShopBindings.h"

#include "engine/ui/widgets/Joystick.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/ui/PanelBindings.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/config/PriceOptionViewConfig.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/store/bundles/BundleCardView.h"
#include "game/store/bundles/BundleOfferPopup.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/bundles/InAppBundlesConfig.h"
#include "game/store/bundles/InAppBundlesView.h"
#include "game/store/cards/LootBoxPopup.h"
#include "game/store/cards/RewardViews.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/deals/DailyRewardSeries.h"
#include "game/store/deals/DailyRewardSeriesViews.h"
#include "game/store/deals/DailyRewardViews.h"
#include "game/store/shop/InappRewardPopup.h"
#include "game/store/shop/InappShopConfig.h"
#include "game/store/shop/InappShopManager.h"
#include "game/store/shop/InappShopPopup.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "game/store/shop/StoreItemViews.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void AddInappShopComponents() {
  // The reward popup is registered here with the store popup and its item views, but the list view
  // that it requires is in the last group below.
  ComponentRegister::Add<InappShopPopup, InappRewardPopup, FreeCrystalsView, InappCrystalsView, AdLootBoxView,
                         LootBoxForCurrencyView, LootBoxWithCostProgression>();
  ComponentRegister::Add<DailyRewardAdView, DailyRewardPurchasableView, DailyRewardRefreshTimer, DailyRewardSeriesView,
                         DailyRewardSeriesItemView>();
  ComponentRegister::Add<BundleOfferPopup, BundleCardView, InAppBundlesView, BundleScrollDotsIndicationView,
                         BundleScrollDotIndicator>();
  // Views of granted rewards. InappRewardsListView also serves InappRewardPopup, which builds its
  // items through it.
  ComponentRegister::Add<LootBoxPopup, LootBoxCardItemView, InAppRewardCurrencyItemView, InappRewardsListView,
                         BundleResourcesRewardView, BundleManagerRewardView, BundleRewardsView>();
}

void ListInappShopConfigs(ConfigAssets assets) {
  // A config type that is added to the store belongs in this list too, beside its DescribeFields.
  assets.Add<InappShopConfig>();
  assets.Add<InAppBundlesConfig>();
  assets.Add<DailyRewardSeriesInappShopConfig>();
}

void InstallInappShopPurchases(Container& container) {
  container.Bind<RewardGranter>();
  // The special offers scheduler takes this handler as well, so it has to be reachable without the
  // store's own popups.
  container.Bind<InappShopPurchaseHandler>();
}

void InstallInappShop(Container& container) {
  // This path and that of the loot box come from InappShopTemplates because the data check reads
  // the same constants. The other two are used only here and stay literal.
  BindPanel(container, TemplateRef<InappShopPopup>(InappShopTemplates::Store));
  BindPanel(container, TemplateRef<InappRewardPopup>("templates/store/rewards/RewardPopup"));
  BindPanel(container, TemplateRef<BundleOfferPopup>("templates/store/bundles/BundleOfferPopup"));
  BindPanel(container, TemplateRef<LootBoxPopup>(InappShopTemplates::LootBox));
  // The services behind the popups: opening loot boxes, the daily series, the bundles and the
  // store itself. They share the container with the panels bound above.
  container.Bind<LootBoxOpener>();
  container.Bind<DailyRewardSeriesInAppController>();
  container.Bind<InAppBundleScheduler>();
  container.Bind<BundleCardView::Factory>();
  container.Bind<InappShopManager>();
}

}  // namespace Tidewell
