/*
 * Describes the range and level indices, capacity limit and timer of a converter's upgrade record.
 */
#include "game/interactive/converters/ProductsConverterUpgradeProfileData.h"

namespace Tidewell {

void ProductsConverterUpgradeProfileData::DescribeFields(FieldList<ProductsConverterUpgradeProfileData>& f) {
  FIELD(CurrentRangeIndex);
  FIELD(CurrentLevelIndex);
  FIELD(CapacityLimit);
  FIELD(Timer);
}

}  // namespace Tidewell
