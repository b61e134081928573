/*
 * Decides which registered plots open and at what price, from the shops that stand in the
 * decorator's zones at the moment of the call. Each check rebuilds the map of standing shops,
 * compares it with the configured blockers and passes the plots that may open to Open(). Only the
 * registered zones are remembered between calls, so TryChangeStates() has to be called again after
 * a shop or a zone changes.
 */
#include "game/mall/level/BuyShopZonesStateController.h"

#include "framework/core/util/CoreLogger.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {

void BuyShopZonesStateController::Construct(OldMallConfigsProviderService& mallConfigsProvider,
                                            Mall::LevelDecorator& levelDecorator) {
  _mallConfigsProvider = &mallConfigsProvider;
  _levelDecorator = &levelDecorator;
}

void BuyShopZonesStateController::RegisterActiveZone(OldShopPurchaseZone& zone) {
  if (_registeredZones.emplace(zone.ZoneId(), zone).second) return;
  Log::Error(Format("Zone with id {0} already presented in collection; Path:{1}", zone.ZoneId(), zone.Owner().Path()));
}

void BuyShopZonesStateController::UnregisterActiveZone(const OldShopPurchaseZone& zone) {
  _registeredZones.erase(zone.ZoneId());
}

void BuyShopZonesStateController::TryChangeStates() {
  if (HasUnfinishedShop()) return;
  const auto standing = GetStandingShops();
  const auto holdsShop = [&](BuyShopZoneId id) { return standing.contains(id); };
  for (const BuyShopZoneModel& model : _mallConfigsProvider->BuyShopZonesConfig().ZonesModels) {
    // A plot without blockers passes all_of at once, so it opens even in an empty mall.
    if (holdsShop(model.ID) || !std::ranges::all_of(model.Blockers, holdsShop)) continue;
    // A plot whose zone is not registered is passed over and gets its turn in a later call.
    if (const auto zone = _registeredZones.find(model.ID); zone != _registeredZones.end())
      Open(*zone->second, standing.size());
  }
}

void BuyShopZonesStateController::Cheats_OpenAllZones() {
  // Counted once, so the plots opened here all get the same price.
  const std::size_t standingShopsCount = GetStandingShops().size();
  for (const auto& [id, zone] : _registeredZones) Open(*zone, standingShopsCount);
}

bool BuyShopZonesStateController::HasUnfinishedShop() const {
  return std::ranges::any_of(GetStandingShops(), [](const auto& shop) { return !shop.second; });
}

std::map<BuyShopZoneId, bool> BuyShopZonesStateController::GetStandingShops() const {
  std::map<BuyShopZoneId, bool> standing;
  for (const auto& mallZone : _levelDecorator->RxCreatedZones()) {
    for (const auto& [id, shop] : mallZone->ActiveShops()) standing[id] = shop->IsCompleted();
  }
  return standing;
}

void BuyShopZonesStateController::Open(OldShopPurchaseZone& zone, std::size_t standingShopsCount) const {
  const std::vector<int>& costs = _mallConfigsProvider->BuyShopZonesConfig().BuyCosts;
  // The count of standing shops is the index of the price: with two shops standing, the next plot
  // costs BuyCosts[2], the third entry. With no entry left, the plot stays as it was.
  if (standingShopsCount >= costs.size()) {
    return CoreLogger::LogError(
        "BuyShopZonesStateController",
        Format("Cannot get buy cost for zone {0} with {1} shops built", zone.ZoneId(), standingShopsCount));
  }
  zone.SetActiveState(true);
  zone.SetInitialPrice(costs[standingShopsCount]);
}

}  // namespace Tidewell
