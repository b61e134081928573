/*
 * Lists the fields of the purchase area effects and of the record that pairs a type with a
 * creation effect; none is required or range-checked here.
 */
#include "game/foundation/config/PurchaseAreasVfxConfig.h"

namespace Tidewell {

void CreateObjectVfxConfigData::DescribeFields(FieldList<CreateObjectVfxConfigData>& f) {
  FIELD(_type);
  FIELD(_createObjectVfxPrefab);
}

void PurchaseAreasVfxConfig::DescribeFields(FieldList<PurchaseAreasVfxConfig>& f) {
  FIELD(_moneyPaymentVfxPrefab);
  FIELD(_metaPaymentVfxPrefab);
  FIELD(_successVfxPrefab);
  FIELD(_createShopVfxPrefab);
  FIELD(_paymentVfxOffset);
  FIELD(_createObjectVfxData);
}

}  // namespace Tidewell
