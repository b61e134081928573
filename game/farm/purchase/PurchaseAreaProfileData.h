#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class PurchaseAreaRuntimeCostData;

// Saved remaining price of a purchase area. Fully paid entries stay in the maps with the value 0.
struct PurchaseAreaProfileData {
  FIELDS(PurchaseAreaProfileData) {
    FIELD(CurrentCurrencyCosts).Range(0, INT32_MAX);
    FIELD(CurrentProductsCost).Range(0, INT32_MAX);
  }
  PurchaseAreaProfileData() = default;  // for deserialization
  // Starts with the full price.
  explicit PurchaseAreaProfileData(const PurchaseAreaRuntimeCostData& costData);

  OrderedMap<ConsumableCurrencyTypes, int> CurrentCurrencyCosts;
  OrderedMap<std::string, int> CurrentProductsCost;

  // Sum of all currency and product amounts.
  std::int64_t RemainingCost() const;
  bool IsCostZero() const { return RemainingCost() < 1; }
};

}  // namespace Tidewell
