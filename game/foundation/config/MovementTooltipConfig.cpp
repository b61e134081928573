#include "game/foundation/config/MovementTooltipConfig.h"

namespace Tidewell {

void MovementTooltipConfig::DescribeFields(FieldList<MovementTooltipConfig>& f) {
  FIELD(_secondsWithNoInputToShowMovementTooltip).Range(1, 3600);
  FIELD(_activateConditionData);
  FIELD(_deactivateConditionData).Tip("no reminder ever again");
}

}  // namespace Tidewell
