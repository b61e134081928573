#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class MarketCashBox;

// Purchase area of a MarketCashBox. MarketGallery initializes the cash box; this area disposes it.
class MarketCashboxPurchaseArea : public BasePurchaseArea {
 public:
  DECLARE_FIELDS(MarketCashboxPurchaseArea);
  void Dispose() override;

  MarketCashBox& CashBox() const { return *_cashBox; }

 private:
  Link<MarketCashBox> _cashBox;
};

}  // namespace Tidewell
