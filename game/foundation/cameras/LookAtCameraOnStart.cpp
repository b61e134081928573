/*
 * Registers the config reference from which Started() takes the rotation.
 */
#include "game/foundation/cameras/LookAtCameraOnStart.h"

namespace Tidewell {

void LookAtCameraOnStart::DescribeFields(FieldList<LookAtCameraOnStart>& f) { FIELD(_config); }

}  // namespace Tidewell
