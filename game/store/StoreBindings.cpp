/*
 * Registers the store's parts with the engine and the dependency container. Component types,
 * config assets, purchase handling and the monthly card's screen each have their own function, so
 * a caller can take them one at a time. Purchase handling is kept apart from the popup and its
 * manager, which lets purchases be bound where no store window exists.
 */
#include "game/store/StoreBindings.h"

#include "framework/core/app/ContainerExtensions.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/PanelBindings.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/system/FullscreenSpinner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/store/common/InappLimitedOffersCountTracker.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/monthly/InappMonthlyCardHudButtonController.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "game/store/offers/monthly/InappMonthlyCardPopup.h"
#include "game/store/offers/monthly/InappMonthlyCardPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {
namespace {

const ConsumableCurrenciesAttribute CurrencyPayoutNames{EnumTableOf(ConsumableCurrencyTypes{})};
const ConsumableCurrenciesAttribute CardPayoutNames{EnumTableOf(BaseCardType{})};

}  // namespace

// Registers the types only. The popup also needs its template, which InstallMonthlyCard() binds.
void AddStoreComponents() { ComponentRegister::Add<InappMonthlyCardPopup, InappMonthlyCardHudButtonController>(); }

void ListStoreConfigs(ConfigAssets assets) { assets.Add<InappMonthlyCardConfig>(); }

// Binds no panel, so it needs no template path. The journal goes through BindService rather than a
// plain Bind, unlike its neighbours.
void InstallStorePurchases(Container& container) {
  container.Bind<InappLimitedOffersCountTracker>();
  container.Bind<OfferAnalytics>();
  container.Bind<ProductBuyer>();
  BindService<PurchaseJournal>(container);
  container.Bind<InappMonthlyCardPurchaseHandler>();
  container.Bind<MonthlyCardPurchaseStateProvider>();
}

// The caller names the popup's template, so the path isn't fixed here. The purchase handler for
// the card is not bound here but in InstallStorePurchases().
void InstallMonthlyCard(Container& container, const char* popupTemplate) {
  BindPanel(container, TemplateRef<InappMonthlyCardPopup>(popupTemplate));
  container.Bind<NoIntersectingScreensTracker>();
  container.Bind<InappMonthlyCardManager>();
}

}  // namespace Tidewell
