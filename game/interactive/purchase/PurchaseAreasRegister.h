#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"

namespace Tidewell {

struct ILevelProgress;

// What can be bought at the moment, and since when.
class PurchaseAreasRegister : public Object {
 public:
  void Construct(ILevelProgress& levelProgress) { _levelProgress = &levelProgress; }

  void RegisterActivatePurchasing(IOpenPurchaseArea& area);
  void UnregisterActivatePurchasing(IOpenPurchaseArea& area);
  // The one that opened last, counting from the first time it ever did. False if there is none.
  bool TryGetLastOpenPurchaseArea(IOpenPurchaseArea*& area) const;
  const OrderedMap<std::string, Weak<IOpenPurchaseArea>>& ActivatePurchasingPurchaseAreas() const {
    return _activatePurchasingPurchaseAreas;
  }

 private:
  OrderedMap<std::string, Weak<IOpenPurchaseArea>> _activatePurchasingPurchaseAreas;
  ILevelProgress* _levelProgress = nullptr;
};

}  // namespace Tidewell
