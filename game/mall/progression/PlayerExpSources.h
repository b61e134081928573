/*
 * Declares the experience sources: a base class with the shared level, configurations,
 * subscriptions and request subject, and derived classes that differ in what they watch.
 * PlayerExpController drives them through IPlayerExpSource: it calls Initialize, listens for
 * requests, and calls Dispose when no more points can be earned.
 */
#pragma once
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/progression/PlayerExpController.h"

// Sources watch the zones that exist when they are initialized. What was built before that earns nothing.
namespace Tidewell {

class MallZone;
class OldMallConfigsProviderService;
class Shop;
struct ShopObjectBoughtInfo;
class Stock;

namespace Mall {
class LevelDecorator;
}

class BasePlayerExpSource : public Object, public IPlayerExpSource {
 public:
  void Construct(Mall::LevelDecorator& levelDecorator, OldMallConfigsProviderService& mallConfigsProvider);

  const Subject<ExpAddRequest>& PlayerExpGainRequested() const override { return _playerExpGainRequested; }
  // Ends the watching but leaves the request subject alone, since the controller can call this
  // while that subject is still sending.
  void Dispose() override { _subscriptions.Dispose(); }

 protected:
  // Amounts below 1 may be passed, because the controller drops them, so the sources need no check
  // of their own.
  void Request(const char* sourceType, int amount) const { _playerExpGainRequested.Send({sourceType, amount}); }

  const Mall::LevelDecorator* _levelDecorator = nullptr;
  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
  Subscriptions _subscriptions;

 private:
  Subject<ExpAddRequest> _playerExpGainRequested;
};

class MallEntranceExpSource : public BasePlayerExpSource {
 public:
  void Initialize() override;
};

// Shops, their objects, and stands.
class ShopsAndObjectsExpSource : public BasePlayerExpSource {
 public:
  void Initialize() override;

 private:
  void WatchShops(const MallZone& zone);
  void WatchObjects(BuyShopZoneId zoneId, const Shop& shop);
  void WatchStands(const MallZone& zone);
  void OnShopObjectBought(BuyShopZoneId zoneId, ShopTypes shopType, const ShopObjectBoughtInfo& object) const;
};

// The warehouse and its objects.
class StockAndObjectsExpSource : public BasePlayerExpSource {
 public:
  void Initialize() override;

 private:
  void WatchObjects(const Stock* stock);
};

}  // namespace Tidewell
