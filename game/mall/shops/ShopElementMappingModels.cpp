#include "game/mall/shops/ShopElementMappingModels.h"

#include "game/mall/purchase/OldPurchaseArea.h"

namespace Tidewell {

void OldBasePurchasableShopElementMappingModel::DescribeFields(
    FieldList<OldBasePurchasableShopElementMappingModel>& f) {
  f.Base<OldBaseShopElementMappingModel>();
  FIELD(_purchaseArea).Required();
}

}  // namespace Tidewell
