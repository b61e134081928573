#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class PurchaseAreaCurrencyCostConfigData {
 public:
  FIELDS(PurchaseAreaCurrencyCostConfigData);
  ConsumableCurrencyTypes CurrencyType() const { return _currencyType; }
  int Amount() const { return _amount; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::None;
  int _amount = 0;
};

class PurchaseAreaProductCostConfigData {
 public:
  FIELDS(PurchaseAreaProductCostConfigData);
  const std::string& ProductId() const { return _productId; }
  int Amount() const { return _amount; }

 private:
  std::string _productId;
  int _amount = 0;
};

// Authored price of a purchasable object, in currencies and products. An empty price is free.
class PurchaseAreaCostConfigData {
 public:
  FIELDS(PurchaseAreaCostConfigData);
  const std::vector<PurchaseAreaCurrencyCostConfigData>& CurrencyCosts() const { return _currencyCosts; }
  const std::vector<PurchaseAreaProductCostConfigData>& ProductCosts() const { return _productCosts; }
  // True if all amounts are zero.
  bool IsCostZero() const;

 private:
  std::string FindMistake() const;

  std::vector<PurchaseAreaCurrencyCostConfigData> _currencyCosts;
  std::vector<PurchaseAreaProductCostConfigData> _productCosts;
};

}  // namespace Tidewell
