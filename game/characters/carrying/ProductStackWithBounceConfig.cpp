#include "game/characters/carrying/ProductStackWithBounceConfig.h"

namespace Tidewell {

void ProductStackWithBounceConfig::DescribeFields(FieldList<ProductStackWithBounceConfig>& f) {
  FIELD(_maxTopPointOffset).Range(0, 10).Tip("backward offset of the top product at full speed");
  FIELD(_minMoveSpeedToOffset).Range(0, 100);
  FIELD(_maxMoveSpeedToOffset).Range(0, 100);
  FIELD(_expectedMaxProductsCountToOffset).Range(0, 1000).Tip("minimum stack size used to normalize the offset curve");
  FIELD(_normalizedOffsetCurve).Tip("offset by height, from the bottom of the stack to its top");
  FIELD(_bounceHeight).Range(0, 10);
  FIELD(_normalizedBounceCurve).Tip("height over the duration of one bounce");
  FIELD(_bounceDurationSeconds).Range(0.01, 60);
  FIELD(_timeBetweenBouncesSeconds).Range(0, 60);
}

}  // namespace Tidewell
