#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// The price level that rewards are scaled by. Each mode binds one implementation in its gameplay container.
struct MaxPurchaseZonePriceService {
  virtual ~MaxPurchaseZonePriceService() = default;
  // The highest price in that currency among the purchases that the player has unlocked so far; 0 if there is none.
  virtual int GetMaxPurchaseZonePrice(ConsumableCurrencyTypes currencyType) const = 0;
};

}  // namespace Tidewell
