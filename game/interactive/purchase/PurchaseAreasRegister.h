#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"

namespace Tidewell {

struct ILevelProgress;

// Registry of the purchase areas that are open for payment. Saves the time at which each first opened.
class PurchaseAreasRegister : public Object {
 public:
  void Construct(ILevelProgress& levelProgress) { _levelProgress = &levelProgress; }

  void RegisterActivatePurchasing(IOpenPurchaseArea& area);
  void UnregisterActivatePurchasing(IOpenPurchaseArea& area);
  // Finds the registered area with the latest first-opened time. Returns false if there is none.
  bool TryGetLastOpenPurchaseArea(IOpenPurchaseArea*& area) const;
  const OrderedMap<std::string, Weak<IOpenPurchaseArea>>& ActivatePurchasingPurchaseAreas() const {
    return _activatePurchasingPurchaseAreas;
  }

 private:
  OrderedMap<std::string, Weak<IOpenPurchaseArea>> _activatePurchasingPurchaseAreas;
  ILevelProgress* _levelProgress = nullptr;
};

}  // namespace Tidewell
