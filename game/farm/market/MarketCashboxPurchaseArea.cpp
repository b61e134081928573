#include "game/farm/market/MarketCashboxPurchaseArea.h"

#include "game/farm/market/MarketCashBox.h"

namespace Tidewell {

void MarketCashboxPurchaseArea::DescribeFields(FieldList<MarketCashboxPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_cashBox).Required();
}

void MarketCashboxPurchaseArea::Dispose() {
  BasePurchaseArea::Dispose();
  _cashBox->Dispose();
}

}  // namespace Tidewell
