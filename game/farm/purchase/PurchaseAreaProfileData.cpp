/*
 * Creates the saved remaining price from the scaled full price and sums what is left of it.
 */
#include "game/farm/purchase/PurchaseAreaProfileData.h"

#include "game/farm/purchase/PurchaseAreaRuntimeCostData.h"

namespace Tidewell {

PurchaseAreaProfileData::PurchaseAreaProfileData(const PurchaseAreaRuntimeCostData& costData) {
  // Adding instead of assigning merges entries that share a currency.
  for (auto& [currency, amount] : costData.GetCurrencyCosts()) CurrentCurrencyCosts[currency] += amount;
  for (auto& [product, amount] : costData.GetProductsCosts()) CurrentProductsCost[product] += amount;
}

std::int64_t PurchaseAreaProfileData::RemainingCost() const {
  // Each entry may be as large as INT32_MAX, so the sum needs 64 bits.
  std::int64_t left = 0;
  for (auto& [currency, amount] : CurrentCurrencyCosts) left += amount;
  for (auto& [product, amount] : CurrentProductsCost) left += amount;
  return left;
}

}  // namespace Tidewell
