#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// A price in one currency.
struct CurrencyCostConfigData {
  FIELDS(CurrencyCostConfigData);
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Amount = 0;
};

}  // namespace Tidewell
