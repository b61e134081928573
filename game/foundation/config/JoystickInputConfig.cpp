/*
 * Describes the two required axis names, stored under keys that Name() sets explicitly.
 */
#include "game/foundation/config/JoystickInputConfig.h"

namespace Tidewell {

void JoystickInputConfig::DescribeFields(FieldList<JoystickInputConfig>& f) {
  FIELD(_horizontalAxisKey).Name("horizontalAxisKey").Required();
  FIELD(_verticalAxisKey).Name("verticalAxisKey").Required();
}

}  // namespace Tidewell
