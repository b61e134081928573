/*
 * Registers the lean and bounce settings as config fields, each number with its permitted range.
 */
#include "game/characters/carrying/ProductStackWithBounceConfig.h"

namespace Tidewell {

void ProductStackWithBounceConfig::DescribeFields(FieldList<ProductStackWithBounceConfig>& f) {
  CONFIG_FIELD(MaxTopPointOffset).Range(0, 10).Tip("backward offset of the top product at full speed");
  // The lean grows from none at the minimum speed to full at the maximum; equal speeds give no
  // lean.
  CONFIG_FIELD(MinMoveSpeedToOffset).Range(0, 100);
  CONFIG_FIELD(MaxMoveSpeedToOffset).Range(0, 100);
  CONFIG_FIELD(ExpectedMaxProductsCountToOffset)
      .Range(0, 1000)
      .Tip("minimum stack size used to normalize the offset curve");
  CONFIG_FIELD(NormalizedOffsetCurve).Tip("offset by height, from the bottom of the stack to its top");
  CONFIG_FIELD(BounceHeight).Range(0, 10);
  CONFIG_FIELD(NormalizedBounceCurve).Tip("height over the duration of one bounce");
  // The lower bound is above 0 because the bounce timer is divided by this duration.
  CONFIG_FIELD(BounceDurationSeconds).Range(0.01, 60);
  CONFIG_FIELD(TimeBetweenBouncesSeconds).Range(0, 60);
}

}  // namespace Tidewell
