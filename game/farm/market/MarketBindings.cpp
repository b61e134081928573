/*
 * Registers the component types of the market with the component register in a single call.
 */
#include "game/farm/market/MarketBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"

namespace Tidewell {

// The list of types is the whole registration, so a new market component has to be added here and
// its header included above. It has to run before anything looks these types up in the register.
void AddMarketComponents() {
  ComponentRegister::Add<MarketCashBox, MarketCashboxPurchaseArea, MarketGallery, MarketStorage>();
}

}  // namespace Tidewell
