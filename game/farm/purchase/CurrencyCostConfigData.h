#pragma once
#include "game/Game.h"
#include "game/foundation/config/ConsumableCurrencyTypes.h"

namespace Tidewell {

// A price in one currency.
struct CurrencyCostConfigData {
  FIELDS(CurrencyCostConfigData) {
    FIELD(CurrencyType);
    FIELD(Amount).Range(0, 2e9);
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Amount = 0;
};

}  // namespace Tidewell
