#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class PlayerProgressProfile;

// What can be bought at the moment, and since when.
class PurchaseAreasRegister : public Object {
 public:
  void Construct(PlayerProgressProfile& playerProgressProfile) { _playerProgressProfile = &playerProgressProfile; }

  void RegisterActivatePurchasing(BasePurchaseArea& area);
  void UnregisterActivatePurchasing(BasePurchaseArea& area);
  // The one that opened last, counting from the first time it ever did. False if there is none.
  bool TryGetLastOpenPurchaseArea(BasePurchaseArea*& area) const;
  const OrderedMap<std::string, Weak<BasePurchaseArea>>& ActivatePurchasingPurchaseAreas() const {
    return _activatePurchasingPurchaseAreas;
  }

 private:
  OrderedMap<std::string, Weak<BasePurchaseArea>> _activatePurchasingPurchaseAreas;
  PlayerProgressProfile* _playerProgressProfile = nullptr;
};

}  // namespace Tidewell
