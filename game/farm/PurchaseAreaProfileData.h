#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/foundation/ConsumableCurrencyTypes.h"

namespace Tidewell {

class PurchaseAreaRuntimeCostData;

// What is still to be paid for a place that isn't bought. Entries stay when nothing is left of them.
struct PurchaseAreaProfileData {
  FIELDS(PurchaseAreaProfileData) {
    FIELD(CurrentCurrencyCosts);
    FIELD(CurrentProductsCost);
  }
  PurchaseAreaProfileData() = default;  // to be filled from a file
  // Nothing of that has been paid.
  explicit PurchaseAreaProfileData(const PurchaseAreaRuntimeCostData& costData);

  OrderedMap<ConsumableCurrencyTypes, int> CurrentCurrencyCosts;
  OrderedMap<std::string, int> CurrentProductsCost;

  // Both together are less than one.
  bool IsCostZero() const {
    std::int64_t left = 0;
    for (const auto& [currency, amount] : CurrentCurrencyCosts) left += amount;
    for (const auto& [product, amount] : CurrentProductsCost) left += amount;
    return left < 1;
  }
};

}  // namespace Tidewell
