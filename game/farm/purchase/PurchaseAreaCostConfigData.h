#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

struct PurchaseAreaCurrencyCostConfigData {
  FIELDS(PurchaseAreaCurrencyCostConfigData) {
    CONFIG_FIELD(CurrencyType).Required();
    CONFIG_FIELD(Amount).Range(0, 2e9).Required();
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Amount = 0;
};

struct PurchaseAreaProductCostConfigData {
  FIELDS(PurchaseAreaProductCostConfigData) {
    CONFIG_FIELD(ProductId).Required();
    CONFIG_FIELD(Amount).Range(0, 1e6).Required();
  }
  std::string ProductId;
  int Amount = 0;
};

// Authored price of a purchasable object, in currencies and products. An empty price is free.
struct PurchaseAreaCostConfigData {
  FIELDS(PurchaseAreaCostConfigData) {
    CONFIG_FIELD(CurrencyCosts);
    CONFIG_FIELD(ProductCosts);
    f.Check(&PurchaseAreaCostConfigData::FindMistake);
  }
  std::vector<PurchaseAreaCurrencyCostConfigData> CurrencyCosts;
  std::vector<PurchaseAreaProductCostConfigData> ProductCosts;

  // True if all amounts are zero.
  bool IsCostZero() const;
  std::string FindMistake() const;
};

}  // namespace Tidewell
