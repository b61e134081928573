/*
 * Lists the blink's colours, time and easing as fields, the time limited to 0.05-60 seconds.
 */
#include "game/foundation/util/MaterialBlinkVfxData.h"

namespace Tidewell {

void MaterialBlinkVfxData::DescribeFields(FieldList<MaterialBlinkVfxData>& f) {
  FIELD(_startColor);
  FIELD(_endColor);
  FIELD(_singleBlinkTime).Range(0.05, 60).Tip("seconds, there and back");
  FIELD(_blinkEase);
}

}  // namespace Tidewell
