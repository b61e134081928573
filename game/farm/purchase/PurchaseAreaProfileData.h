#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class PurchaseAreaRuntimeCostData;

// What is still to be paid for a place that isn't bought. Entries stay when nothing is left of them.
struct PurchaseAreaProfileData {
  FIELDS(PurchaseAreaProfileData);
  PurchaseAreaProfileData() = default;  // to be filled from a file
  // Nothing of that has been paid.
  explicit PurchaseAreaProfileData(const PurchaseAreaRuntimeCostData& costData);

  OrderedMap<ConsumableCurrencyTypes, int> CurrentCurrencyCosts;
  OrderedMap<std::string, int> CurrentProductsCost;

  // All currencies and goods together.
  std::int64_t RemainingCost() const;
  bool IsCostZero() const { return RemainingCost() < 1; }
};

}  // namespace Tidewell
