#pragma once
#include "game/foundation/config/FeatureBindings.h"

// The mall's limited offers: the endless offer, the special offers and the piggy bank.
namespace Tidewell {

// The data check reads it too.
inline constexpr const char* EndlessOffersPopupTemplate = "templates/store/offers/EndlessOffersPopup";

void AddOffersComponents();
// For the framework container, beside InstallInappShopPurchases.
void ListOfferPurchasesConfigs(ConfigAssets assets);
void InstallOfferPurchases(Container& container);
// For the gameplay container, with the popups. It must also bind OldGameScreen and NoIntersectingScreensTracker.
void ListOffersConfigs(ConfigAssets assets);
void InstallOffers(Container& container);

}  // namespace Tidewell
