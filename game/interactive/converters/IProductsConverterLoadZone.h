#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Holds the inputs of a converter.
struct IProductsConverterLoadZone {
  virtual ~IProductsConverterLoadZone() = default;
  // Sent after something was loaded. A subscriber may withdraw from the zone inside the call.
  virtual const Signal& ItemLoaded() const = 0;
  virtual int GetLoadedCurrencyCount(ConsumableCurrencyTypes currencyType) const = 0;
  virtual int GetLoadedProductCount(const std::string& productId) const = 0;
  // Neither checks that the zone holds enough.
  virtual void WithdrawCurrency(ConsumableCurrencyTypes currencyType, int amount) = 0;
  virtual void WithdrawProduct(const std::string& productId, int count) = 0;
};

}  // namespace Tidewell
