/*
 * Describes the two camera settings of the tutorials, with the range and editing hint of each.
 */
#include "game/tutorials/TutorialConfig.h"

namespace Tidewell {

void TutorialConfig::DescribeFields(FieldList<TutorialConfig>& f) {
  FIELD(_cameraMinFocusDistance)
      .Range(0, 1000)
      .Tip("world units; the camera does not move to a target closer to the player");
  FIELD(_cameraFocusTimeSeconds).Range(0, 60);
}

}  // namespace Tidewell
