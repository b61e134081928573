/*
 * Lists the tutorial's two camera focus settings with the ranges that authored values must keep.
 */
#include "game/foundation/config/TutorialConfig.h"

namespace Tidewell {

void TutorialConfig::DescribeFields(FieldList<TutorialConfig>& f) {
  FIELD(_cameraMinFocusDistance).Range(0, 1000).Tip("units on the ground; the camera stays when the player is closer");
  FIELD(_cameraFocusTimeSeconds).Range(0, 60);
}

}  // namespace Tidewell
