/*
 * Lists the fields of the base model first, then adds the purchase area as a required link.
 */
#include "game/farm/galleries/GalleryElementMapping.h"

namespace Tidewell {

void BasePurchasableInteractElementMappingModel::DescribeFields(
    FieldList<BasePurchasableInteractElementMappingModel>& f) {
  f.Base<BaseInteractElementMappingModel>();
  FIELD(_purchaseArea).Required();
}

}  // namespace Tidewell
