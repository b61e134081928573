/*
 * Registers the parts of the endless offer, the special offers and the piggy bank with the
 * component register, the config assets and the containers. The work is split into two halves: two
 * configs with their purchase handlers and the piggy bank's open popup, then the special offers
 * config with the other popups and the classes that run the offers. The second half leans on the
 * first, because InappEndlessOffersManager takes both the config and the purchase handler that the
 * first half provides. Nothing here keeps state.
 */
#include "game/store/offers/OffersBindings.h"

#include "framework/services/audio/AudioService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/PanelBindings.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/endless/InappEndlessOffersConfig.h"
#include "game/store/offers/endless/InappEndlessOffersManager.h"
#include "game/store/offers/endless/InappEndlessOffersPopup.h"
#include "game/store/offers/piggy/InappPiggyBankConfig.h"
#include "game/store/offers/piggy/InappPiggyBankManager.h"
#include "game/store/offers/piggy/InappPiggyBankPopups.h"
#include "game/store/offers/piggy/InappPiggyBankPurchaseHandler.h"
#include "game/store/offers/special/InappSpecialOfferPopup.h"
#include "game/store/offers/special/InappSpecialOffersScheduler.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

// The endless popup is listed with its slot view, its reward grid and the grid's items, because
// each of these is a component with linked fields of its own.
void AddOffersComponents() {
  ComponentRegister::Add<InappEndlessOffersPopup, InappEndlessOfferSlotView, AnimatedRewardViewsGrid,
                         AnimatedRewardViewsGridItem>();
  ComponentRegister::Add<InappSpecialOfferPopup>();
  ComponentRegister::Add<InappPiggyBankPopup, InappPiggyBankOpenPopup>();
}

// InappSpecialOffersConfig is not among these; it comes with ListOffersConfigs.
void ListOfferPurchasesConfigs(ConfigAssets assets) {
  assets.Add<InappPiggyBankConfig>();
  assets.Add<InappEndlessOffersConfig>();
}

// The handlers are bound apart from the managers, and InappEndlessOffersManager subscribes to its
// handler's OnBought to hear of grants.
void InstallOfferPurchases(Container& container) {
  BindPanel(container, TemplateRef<InappPiggyBankOpenPopup>("templates/store/offers/PiggyBankOpenPopup"));
  container.Bind<InappEndlessOffersPurchaseHandler>();
  container.Bind<InappPiggyBankPurchaseHandler>();
}

void ListOffersConfigs(ConfigAssets assets) { assets.Add<InappSpecialOffersConfig>(); }

// InappEndlessOffersManager is constructed with the InappEndlessOffersPurchaseHandler from
// InstallOfferPurchases, so that binding must be reachable from this container too.
void InstallOffers(Container& container) {
  BindPanel(container, TemplateRef<InappEndlessOffersPopup>(EndlessOffersPopupTemplate));
  BindPanel(container, TemplateRef<InappSpecialOfferPopup>("templates/store/offers/SpecialOfferPopup"));
  BindPanel(container, TemplateRef<InappPiggyBankPopup>("templates/store/offers/PiggyBankPopup"));
  container.Bind<InappEndlessOffersManager>();
  container.Bind<InappEndlessOffersPopup::Factory>();
  container.Bind<InappSpecialOffersScheduler>();
  container.Bind<InappPiggyBankManager>();
}

}  // namespace Tidewell
