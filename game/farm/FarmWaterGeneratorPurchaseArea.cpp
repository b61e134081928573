/*
 * Adds a required _waterGenerator to the fields that BasePurchaseArea describes for purchase
 * areas.
 */
#include "game/farm/FarmWaterGeneratorPurchaseArea.h"

#include "game/farm/FarmWaterGenerator.h"

namespace Tidewell {

void FarmWaterGeneratorPurchaseArea::DescribeFields(FieldList<FarmWaterGeneratorPurchaseArea>& f) {
  f.Base<BasePurchaseArea>();
  FIELD(_waterGenerator).Required();
}

}  // namespace Tidewell
