#include "game/farm/purchase/PurchaseAreaCostConfigData.h"

namespace Tidewell {

void PurchaseAreaCurrencyCostConfigData::DescribeFields(FieldList<PurchaseAreaCurrencyCostConfigData>& f) {
  FIELD(_currencyType).Required();
  FIELD(_amount).Range(0, 2e9).Required();
}

void PurchaseAreaProductCostConfigData::DescribeFields(FieldList<PurchaseAreaProductCostConfigData>& f) {
  FIELD(_productId).Required();
  FIELD(_amount).Range(0, 1e6).Required();
}

void PurchaseAreaCostConfigData::DescribeFields(FieldList<PurchaseAreaCostConfigData>& f) {
  FIELD(_currencyCosts);
  FIELD(_productCosts);
  f.Check(&PurchaseAreaCostConfigData::FindMistake);
}

bool PurchaseAreaCostConfigData::IsCostZero() const {
  std::int64_t sum = 0;
  for (auto& cost : _currencyCosts) sum += cost.Amount();
  for (auto& cost : _productCosts) sum += cost.Amount();
  return sum < 1;
}

std::string PurchaseAreaCostConfigData::FindMistake() const {
  for (auto cost = _currencyCosts.begin(); cost != _currencyCosts.end(); ++cost)
    if (std::any_of(_currencyCosts.begin(), cost,
                    [&](auto& other) { return other.CurrencyType() == cost->CurrencyType(); }))
      return Format("{0} is listed twice", cost->CurrencyType());
  for (auto cost = _productCosts.begin(); cost != _productCosts.end(); ++cost)
    if (std::any_of(_productCosts.begin(), cost, [&](auto& other) { return other.ProductId() == cost->ProductId(); }))
      return cost->ProductId() + " is listed twice";
  return {};
}

}  // namespace Tidewell
