/*
 * Describes the fields of the app-wide config: a condition and a tip animation.
 */
#include "game/foundation/config/AppCommonConfig.h"

namespace Tidewell {

void AppCommonConfig::DescribeFields(FieldList<AppCommonConfig>& f) {
  FIELD(_mapButtonActivationCondition).Tip("unlocks the map button");
  FIELD(_showMeTipConfig);
}

}  // namespace Tidewell
