/*
 * Describes the joystick link as required, since Construct() dereferences it without a check.
 */
#include "game/foundation/session/SetupJoystickInputByConfig.h"

namespace Tidewell {

void SetupJoystickInputByConfig::DescribeFields(FieldList<SetupJoystickInputByConfig>& f) {
  FIELD(_joystick).Required();
}

}  // namespace Tidewell
