/*
 * Registers the six progress lists as fields of the save section and empties the same six for a
 * new level, so a new list needs an entry in both methods.
 */
#include "game/mall/saves/CurrentShopProgressProfile.h"

namespace Tidewell {

void CurrentShopProgressProfile::DescribeSection(FieldList<CurrentShopProgressProfile>& f) {
  FIELD(CurrentShopCashboxProgress);
  FIELD(CurrentShopContainersProgress);
  FIELD(CurrentShopStaffProgress);
  FIELD(CurrentShopGeneratorProgress);
  FIELD(CurrentShopIntermediateProgress);
  FIELD(CurrentShopFoodTruckConverterProgress);
}

void CurrentShopProgressProfile::ClearLevelData() {
  CurrentShopCashboxProgress.Clear();
  CurrentShopContainersProgress.Clear();
  CurrentShopStaffProgress.Clear();
  CurrentShopGeneratorProgress.Clear();
  CurrentShopIntermediateProgress.Clear();
  CurrentShopFoodTruckConverterProgress.Clear();
}

}  // namespace Tidewell
