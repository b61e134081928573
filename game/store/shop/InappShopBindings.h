#pragma once
#include "game/foundation/config/FeatureBindings.h"

// The mall's store: game/store/shop, deals, bundles and cards.
namespace Tidewell {

void AddInappShopComponents();
void ListInappShopConfigs(ConfigAssets assets);
// For the framework container, beside InstallStorePurchases. It must also bind ManagerCardsStorage.
void InstallInappShopPurchases(Container& container);
// For the gameplay container, with the popups. It must also bind NoIntersectingScreensTracker.
void InstallInappShop(Container& container);

}  // namespace Tidewell
