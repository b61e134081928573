/*
 * Turns purchases in the mall into experience requests. During Initialize a source subscribes to
 * the level or walks its created zones; the callbacks then look up the points in the configuration
 * and send them through Request. Shops and the warehouse are followed in two stages, first the
 * purchase itself and then the objects bought inside. The callbacks capture the source, so the
 * subscriptions must not outlive it.
 */
#include "game/mall/progression/PlayerExpSources.h"

#include "engine/core/Rounding.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/StandsConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/level/Stand.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockConfig.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell {

void BasePlayerExpSource::Construct(Mall::LevelDecorator& levelDecorator,
                                    OldMallConfigsProviderService& mallConfigsProvider) {
  _levelDecorator = &levelDecorator;
  _mallConfigsProvider = &mallConfigsProvider;
}

void MallEntranceExpSource::Initialize() {
  _subscriptions += _levelDecorator->EntranceUnlocked().Subscribe(
      [this] { Request("buy_mall", _mallConfigsProvider->ShopsConfig().MallEntranceSettings.ExpGainedForMallUnlock); });
}

// ---- shops and stands

void ShopsAndObjectsExpSource::Initialize() {
  for (const auto& zone : _levelDecorator->RxCreatedZones()) WatchShops(*zone);
  for (const auto& zone : _levelDecorator->RxCreatedZones()) WatchStands(*zone);
}

void ShopsAndObjectsExpSource::WatchShops(const MallZone& zone) {
  // Handles shops added from now on. A shop zone without experience data earns nothing for the
  // unlock, but its objects are still watched.
  _subscriptions += zone.ActiveShops().Added().Subscribe([this](const EntryChange<BuyShopZoneId, Weak<Shop>>& added) {
    if (const ShopExpData* exp = _mallConfigsProvider->ShopsConfig().TryGetShopExpData(added.Key))
      Request("buy_shop", exp->ExpGainedFromShopUnlock);
    WatchObjects(added.Key, *added.Value);
  });
  // Shops that are already active bring no unlock points, yet objects bought in them later do.
  for (const auto& [zoneId, shop] : zone.ActiveShops()) WatchObjects(zoneId, *shop);
}

void ShopsAndObjectsExpSource::WatchObjects(BuyShopZoneId zoneId, const Shop& shop) {
  // The callback keeps copies of the zone id and the shop type and no reference to the shop
  // itself.
  _subscriptions +=
      shop.ShopObjectBought().Subscribe([this, zoneId, type = shop.Type()](const ShopObjectBoughtInfo& object) {
        OnShopObjectBought(zoneId, type, object);
      });
}

void ShopsAndObjectsExpSource::OnShopObjectBought(BuyShopZoneId zoneId, ShopTypes shopType,
                                                  const ShopObjectBoughtInfo& object) const {
  const MallShopsConfig& config = _mallConfigsProvider->ShopsConfig();
  const ShopConfigModel* shop = config.TryGetShopByType(shopType);
  const ShopElementConfigModel* element = shop ? shop->TryGetElementModel(object.ElementType, object.OrderId) : nullptr;
  const ShopExpData* exp = element ? config.TryGetShopExpData(zoneId) : nullptr;
  // Each lookup runs only if the one before it succeeded, so a non-null exp also means that
  // element is non-null below.
  if (!exp) return;
  // The multiplier belongs to the zone and the base points to the element. A multiplier of 1.5 and
  // 5 points give 7.5, which is requested as 7. A result of 0 is still sent, and the controller
  // ignores it.
  const float points = exp->ExpMultiplierForObjectsInShop * static_cast<float>(element->ExpPoints);
  Request("buy_object_in_shop", Round::Truncate(points));
}

void ShopsAndObjectsExpSource::WatchStands(const MallZone& zone) {
  for (const auto& stand : zone.Stands()) {
    // A stand that is already bought gets no subscription, so it cannot earn its points again in a
    // later session.
    if (stand->IsPurchased()) continue;
    _subscriptions += WhenTrue(stand->IsPurchased(), [this, id = stand->StandId()] {
      Request("buy_stand", _mallConfigsProvider->StandsConfig().GetExpByStandId(id));
    });
  }
}

// ---- the warehouse

void StockAndObjectsExpSource::Initialize() {
  for (const auto& zone : _levelDecorator->RxCreatedZones()) {
    const StockPurchaseArea* area = zone->StockPurchaseArea();
    if (!area) continue;
    if (area->IsPurchased()) {
      // The warehouse was bought earlier, so only its objects can still earn points.
      WatchObjects(area->StockInstance());
      continue;
    }
    // The callback holds a plain pointer to the area, which must therefore live as long as the
    // subscription. The stock is fetched only after the purchase, and WatchObjects accepts null.
    _subscriptions += WhenTrue(area->IsPurchased(), [this, area] {
      Request("buy_stock", _mallConfigsProvider->StockConfig().Exp);
      WatchObjects(area->StockInstance());
    });
  }
}

void StockAndObjectsExpSource::WatchObjects(const Stock* stock) {
  if (!stock) return;
  _subscriptions += stock->OnObjectBought().Subscribe([this](const ShopObjectBoughtInfo& object) {
    const auto* element = _mallConfigsProvider->StockConfig().GetElementConfigData(object.ElementType, object.OrderId);
    if (element) Request("buy_object_in_stock", element->ExpPoints);
  });
}

}  // namespace Tidewell
