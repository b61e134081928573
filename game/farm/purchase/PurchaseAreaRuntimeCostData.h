#pragma once
#include "game/farm/purchase/PurchaseAreaCostConfigData.h"

namespace Tidewell {

// A price as a building charges it: the configured one times its coefficient.
class PurchaseAreaRuntimeCostData {
 public:
  struct CurrencyCost {
    ConsumableCurrencyTypes currencyType;
    int currencyAmount;
  };
  struct ProductCost {
    std::string ProductId;
    int ProductAmount;
  };

  PurchaseAreaRuntimeCostData(const PurchaseAreaCostConfigData& costConfigData, float priceCoef)
      : _costConfigData(&costConfigData), _priceCoef(priceCoef) {}

  // In the order of the configuration.
  std::vector<CurrencyCost> GetCurrencyCosts() const;
  std::vector<ProductCost> GetProductsCosts() const;
  std::size_t CurrencyCostsCount() const { return _costConfigData->CurrencyCosts().size(); }
  std::size_t ProductsCostsCount() const { return _costConfigData->ProductCosts().size(); }
  // Free by configuration. A price that only rounds down to nothing has still to be visited.
  bool IsCostZero() const { return _costConfigData->IsCostZero(); }

 private:
  int Scale(int amount) const;

  const PurchaseAreaCostConfigData* _costConfigData;
  float _priceCoef;
};

}  // namespace Tidewell
