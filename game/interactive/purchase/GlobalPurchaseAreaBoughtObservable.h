#pragma once
#include "game/Game.h"

namespace Tidewell {

// Says whenever something has been paid in full, whatever it is.
class GlobalPurchaseAreaBoughtObservable : public Object, public IDisposable {
 public:
  const Signal& ObsPurchaseAreaBought() const { return _obsPurchaseAreaBought; }
  void InvokePurchaseAreBoughtEvent() { _obsPurchaseAreaBought.Send(); }
  void Dispose() override { _obsPurchaseAreaBought.Dispose(); }

 private:
  Signal _obsPurchaseAreaBought;
};

}  // namespace Tidewell
