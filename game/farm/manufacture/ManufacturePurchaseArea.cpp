/*
 * Registers the manufacture link as a field that must be set, beside the base area's fields.
 */
#include "game/farm/manufacture/ManufacturePurchaseArea.h"

#include "game/farm/manufacture/Manufacture.h"

namespace Tidewell {

void ManufacturePurchaseArea::DescribeFields(FieldList<ManufacturePurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_manufacture).Required();
}

}  // namespace Tidewell
