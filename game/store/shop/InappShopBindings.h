#pragma once
#include "game/foundation/config/FeatureBindings.h"

// The mall's store: game/store/shop, deals, bundles and cards.
namespace Tidewell {

// The popups that the data check also reads.
struct InappShopTemplates {
  static constexpr const char* Store = "templates/store/shop/StorePopup";
  static constexpr const char* LootBox = "templates/store/cards/LootBoxPopup";
};

void AddInappShopComponents();
void ListInappShopConfigs(ConfigAssets assets);
// For the framework container, beside InstallStorePurchases. It must also bind ManagerCardsStorage.
void InstallInappShopPurchases(Container& container);
// For the gameplay container, with the popups. It must also bind NoIntersectingScreensTracker.
void InstallInappShop(Container& container);

}  // namespace Tidewell
