/*
 * Describes the idle time before the movement tooltip and the two conditions that turn it on and
 * off.
 */
#include "game/foundation/config/MovementTooltipConfig.h"

namespace Tidewell {

void MovementTooltipConfig::DescribeFields(FieldList<MovementTooltipConfig>& f) {
  FIELD(_secondsWithNoInputToShowMovementTooltip).Range(1, 3600);
  FIELD(_activateConditionData);
  FIELD(_deactivateConditionData).Tip("once met, the tooltip is never shown again");
}

}  // namespace Tidewell
