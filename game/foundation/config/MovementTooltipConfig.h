#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// When to show the movement tooltip to an idle player.
struct MovementTooltipConfig {
  FIELDS(MovementTooltipConfig) {
    CONFIG_FIELD(SecondsWithNoInputToShowMovementTooltip).Range(1, 3600);
    CONFIG_FIELD(ActivateConditionData);
    CONFIG_FIELD(DeactivateConditionData).Tip("once met, the tooltip is never shown again");
  }
  int SecondsWithNoInputToShowMovementTooltip = 10;
  std::unique_ptr<BaseStaticConditionData> ActivateConditionData;
  std::unique_ptr<BaseStaticConditionData> DeactivateConditionData;
};

}  // namespace Tidewell
