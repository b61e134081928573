/*
 * Registers the converter upgrade record's fields for saving; the level index may go down to -1,
 * the other integers stop at 0.
 */
#include "game/mall/saves/ProductsConverterUpgradeProfileData.h"

namespace Tidewell {

void ProductsConverterUpgradeProfileData::DescribeFields(FieldList<ProductsConverterUpgradeProfileData>& f) {
  FIELD(CurrentRangeIndex).NonNegative();
  FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
  FIELD(CapacityLimit).NonNegative();
  FIELD(Timer);
}

}  // namespace Tidewell
