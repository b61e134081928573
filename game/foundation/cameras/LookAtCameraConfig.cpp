/*
 * Registers the billboard rotation, in degrees, as a described field.
 */
#include "game/foundation/cameras/LookAtCameraConfig.h"

namespace Tidewell {

void LookAtCameraConfig::DescribeFields(FieldList<LookAtCameraConfig>& f) {
  FIELD(_lookAtCameraRotation).Tip("degrees around x, y and z");
}

}  // namespace Tidewell
