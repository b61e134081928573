#pragma once
#include "game/Game.h"

namespace Tidewell {

// A signal sent whenever any purchase area has been paid in full.
class GlobalPurchaseAreaBoughtObservable : public Object, public IDisposable {
 public:
  const Signal& ObsPurchaseAreaBought() const { return _obsPurchaseAreaBought; }
  void InvokePurchaseAreBoughtEvent() { _obsPurchaseAreaBought.Send(); }
  void Dispose() override { _obsPurchaseAreaBought.Dispose(); }

 private:
  Signal _obsPurchaseAreaBought;
};

}  // namespace Tidewell
