#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"

#include "game/farm/water/FarmWaterGenerator.h"

namespace Tidewell {

void FarmWaterGeneratorPurchaseArea::DescribeFields(FieldList<FarmWaterGeneratorPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_waterGenerator).Required();
}

}  // namespace Tidewell
