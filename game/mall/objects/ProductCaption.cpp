/*
 * Supplies a caption's icon by looking up the linked shop object's product at each call, so
 * nothing is cached and an unknown id falls back to the base icon.
 */
#include "game/mall/objects/ProductCaption.h"

#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

void ProductCaption::DescribeFields(FieldList<ProductCaption>& f) {
  f.Base<PlaceCaption>();
  FIELD(_shopObject);
}

std::string ProductCaption::Icon() const {
  const ProductInfo* product = _configs->ProductsConfig().TryGetProductInfoById(_shopObject->ProductId());
  return product ? product->Icon : PlaceCaption::Icon();
}

}  // namespace Tidewell
