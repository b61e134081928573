/*
 * Applies the price coefficient to each configured amount whenever the costs are requested.
 * Nothing is cached, and each call returns new vectors.
 */
#include "game/farm/purchase/PurchaseAreaRuntimeCostData.h"

#include "engine/core/Rounding.h"

namespace Tidewell {

std::vector<PurchaseAreaRuntimeCostData::CurrencyCost> PurchaseAreaRuntimeCostData::GetCurrencyCosts() const {
  std::vector<CurrencyCost> costs;
  for (auto& cost : _costConfigData->CurrencyCosts) costs.push_back({cost.CurrencyType, Scale(cost.Amount)});
  return costs;
}

std::vector<PurchaseAreaRuntimeCostData::ProductCost> PurchaseAreaRuntimeCostData::GetProductsCosts() const {
  std::vector<ProductCost> costs;
  for (auto& cost : _costConfigData->ProductCosts) costs.push_back({cost.ProductId, Scale(cost.Amount)});
  return costs;
}

// Multiplies in single precision on purpose: 5 * 0.7f is then exactly 3.5 and rounds to 4.
int PurchaseAreaRuntimeCostData::Scale(int amount) const {
  const float scaled = static_cast<float>(amount) * _priceCoef;
  // Exact halves go to the even neighbour: 5 * 0.5f is 2.5 and becomes 2, while 3.5 becomes 4.
  // Widening to double doesn't change the value.
  return Round::HalfToEven(static_cast<double>(scaled));
}

}  // namespace Tidewell
