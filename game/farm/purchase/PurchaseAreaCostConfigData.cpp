/*
 * Tests whether an authored price is free and finds currencies or products that it lists twice.
 */
#include "game/farm/purchase/PurchaseAreaCostConfigData.h"

namespace Tidewell {

bool PurchaseAreaCostConfigData::IsCostZero() const {
  // Summed in 64 bits because one amount may reach 2e9, and two of them, 4e9, would overflow an
  // int.
  std::int64_t sum = 0;
  for (auto& cost : CurrencyCosts) sum += cost.Amount;
  for (auto& cost : ProductCosts) sum += cost.Amount;
  return sum < 1;
}

std::string PurchaseAreaCostConfigData::FindMistake() const {
  // Each entry is compared only with those before it, so it never matches itself.
  for (auto cost = CurrencyCosts.begin(); cost != CurrencyCosts.end(); ++cost)
    if (std::any_of(CurrencyCosts.begin(), cost, [&](auto& other) { return other.CurrencyType == cost->CurrencyType; }))
      return Format("{0} is listed twice", cost->CurrencyType);
  for (auto cost = ProductCosts.begin(); cost != ProductCosts.end(); ++cost)
    if (std::any_of(ProductCosts.begin(), cost, [&](auto& other) { return other.ProductId == cost->ProductId; }))
      return cost->ProductId + " is listed twice";
  return {};
}

}  // namespace Tidewell
