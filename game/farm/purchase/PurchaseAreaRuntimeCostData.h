#pragma once
#include "game/farm/purchase/PurchaseAreaCostConfigData.h"

namespace Tidewell {

// A configured price multiplied by a coefficient. The configuration must outlive this object.
class PurchaseAreaRuntimeCostData {
 public:
  struct CurrencyCost {
    ConsumableCurrencyTypes currencyType;
    int currencyAmount;
  };
  struct ProductCost {
    std::string productId;
    int productAmount;
  };

  PurchaseAreaRuntimeCostData(const PurchaseAreaCostConfigData& costConfigData, float priceCoef)
      : _costConfigData(&costConfigData), _priceCoef(priceCoef) {}

  // In configuration order.
  std::vector<CurrencyCost> GetCurrencyCosts() const;
  std::vector<ProductCost> GetProductsCosts() const;
  std::size_t CurrencyCostsCount() const { return _costConfigData->CurrencyCosts.size(); }
  std::size_t ProductsCostsCount() const { return _costConfigData->ProductCosts.size(); }
  // Refers to the configured price. An area whose price merely rounds to zero must still be entered.
  bool IsCostZero() const { return _costConfigData->IsCostZero(); }

 private:
  int Scale(int amount) const;

  const PurchaseAreaCostConfigData* _costConfigData;
  float _priceCoef;
};

}  // namespace Tidewell
