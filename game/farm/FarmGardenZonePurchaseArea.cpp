/*
 * Adds a required _gardenZone to the fields that BasePurchaseArea describes.
 */
#include "game/farm/FarmGardenZonePurchaseArea.h"

#include "game/farm/FarmGardenZone.h"

namespace Tidewell {

void FarmGardenZonePurchaseArea::DescribeFields(FieldList<FarmGardenZonePurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_gardenZone).Required();
}

}  // namespace Tidewell
