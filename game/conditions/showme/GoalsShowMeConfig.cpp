/*
 * Describes the show-me settings: the camera hold is limited to 0 to 60 seconds, and the buff
 * strategy's record is mandatory.
 */
#include "game/conditions/showme/GoalsShowMeConfig.h"

namespace Tidewell {

void GoalsShowMeConfig::DescribeFields(FieldList<GoalsShowMeConfig>& f) {
  FIELD(_durationHoldFollowCamerasInSeconds).Range(0, 60);
  FIELD(_collectBuffsShowMeConfig).Required();
}

}  // namespace Tidewell
