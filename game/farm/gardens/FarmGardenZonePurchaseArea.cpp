#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"

#include "game/farm/gardens/FarmGardenZone.h"

namespace Tidewell {

void FarmGardenZonePurchaseArea::DescribeFields(FieldList<FarmGardenZonePurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_gardenZone).Required();
}

}  // namespace Tidewell
