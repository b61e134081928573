#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class MarketCashBox;

// Sells a stall. The market starts it.
class MarketCashboxPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(MarketCashboxPurchaseArea);
  void Dispose() override;

  MarketCashBox& CashBox() const { return *_cashBox; }

 private:
  Link<MarketCashBox> _cashBox;
};

}  // namespace Tidewell
