#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// When to show the movement tooltip to an idle player.
class MovementTooltipConfig {
 public:
  FIELDS(MovementTooltipConfig) {
    FIELD(_secondsWithNoInputToShowMovementTooltip).Range(1, 3600);
    FIELD(_activateConditionData);
    FIELD(_deactivateConditionData).Tip("once met, the tooltip is never shown again");
  }
  int SecondsWithNoInputToShowMovementTooltip() const { return _secondsWithNoInputToShowMovementTooltip; }
  const BaseStaticConditionData* ActivateConditionData() const { return _activateConditionData.get(); }
  const BaseStaticConditionData* DeactivateConditionData() const { return _deactivateConditionData.get(); }

 private:
  int _secondsWithNoInputToShowMovementTooltip = 10;
  std::unique_ptr<BaseStaticConditionData> _activateConditionData;
  std::unique_ptr<BaseStaticConditionData> _deactivateConditionData;
};

}  // namespace Tidewell
