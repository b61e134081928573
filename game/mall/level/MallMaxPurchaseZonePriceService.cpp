/*
 * Computes one reference price for the mall, afresh on each call, as the maximum of a configured
 * cost, a value from the player's progress and the current offers of the created zones.
 */
#include "game/mall/level/MallMaxPurchaseZonePriceService.h"

#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void MallMaxPurchaseZonePriceService::Construct(OldMallConfigsProviderService& mallConfigsProvider,
                                                OldPlayerProgressProfile& progressProfile,
                                                Mall::LevelDecorator& levelDecorator) {
  _mallConfigsProvider = &mallConfigsProvider;
  _progressProfile = &progressProfile;
  _levelDecorator = &levelDecorator;
}

int MallMaxPurchaseZonePriceService::GetMaxPurchaseZonePrice(ConsumableCurrencyTypes currencyType) const {
  if (currencyType != ConsumableCurrencyTypes::Money) return 0;
  int price = std::max(_mallConfigsProvider->ShopsConfig().MallEntranceSettings.MallEntranceUnlockCost,
                       _progressProfile->MaxPurchaseZoneCostBought);
  // With an entrance cost of 50, a dearest purchase of 300 and zones offering up to 120, the
  // result is 300, so it doesn't fall when an expensive purchase leaves the offer.
  for (const auto& zone : _levelDecorator->RxCreatedZones()) price = std::max(price, zone->GetActiveZoneMaxPrice());
  return price;
}

}  // namespace Tidewell
