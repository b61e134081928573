#include "game/characters/carrying/ProductStackWithBounceConfig.h"

namespace Tidewell {

void ProductStackWithBounceConfig::DescribeFields(FieldList<ProductStackWithBounceConfig>& f) {
  FIELD(_maxTopPointOffset).Range(0, 10).Tip("how far the top leans back at full speed");
  FIELD(_minMoveSpeedToOffset).Range(0, 100);
  FIELD(_maxMoveSpeedToOffset).Range(0, 100);
  FIELD(_expectedMaxProductsCountToOffset)
      .Range(0, 1000)
      .Tip("smaller piles lean as if they were part of one like this");
  FIELD(_normalizedOffsetCurve).Tip("from the bottom of the pile to its top");
  FIELD(_bounceHeight).Range(0, 10);
  FIELD(_normalizedBounceCurve).Tip("over the time of a hop");
  FIELD(_bounceDurationSeconds).Range(0.01, 60);
  FIELD(_timeBetweenBouncesSeconds).Range(0, 60);
}

}  // namespace Tidewell
