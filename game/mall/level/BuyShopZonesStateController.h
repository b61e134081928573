#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

class OldMallConfigsProviderService;
class OldShopPurchaseZone;
namespace Mall {
class LevelDecorator;
}

// Opens the empty plots of all mall zones and sets their prices. A plot opens when every standing shop is completed and
// each of its blockers holds a shop. An open plot is never closed again.
class BuyShopZonesStateController : public Object, public IDisposable {
 public:
  void Construct(OldMallConfigsProviderService& mallConfigsProvider, Mall::LevelDecorator& levelDecorator);
  void Dispose() override { _registeredZones.clear(); }

  // Logs an error and keeps the first if two zones have the same id.
  void RegisterActiveZone(OldShopPurchaseZone& zone);
  void UnregisterActiveZone(const OldShopPurchaseZone& zone);
  void TryChangeStates();
  void ShopCompleted() { TryChangeStates(); }
  void UpdateZoneBlockersIfAny() { TryChangeStates(); }
  // Ignores the blockers and the state of the standing shops.
  void Cheats_OpenAllZones();

  bool HasUnfinishedShop() const;

 private:
  // Whether each standing shop is completed, by its zone.
  std::map<BuyShopZoneId, bool> GetStandingShops() const;
  void Open(OldShopPurchaseZone& zone, std::size_t standingShopsCount) const;

  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  std::map<BuyShopZoneId, Weak<OldShopPurchaseZone>> _registeredZones;
};

}  // namespace Tidewell
