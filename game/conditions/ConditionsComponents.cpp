#include "game/conditions/ConditionsComponents.h"

#include "game/conditions/ActiveGoalItemView.h"
#include "game/conditions/ReadyRewardGoalItemView.h"

namespace Tidewell {

void AddConditionsComponents() { ComponentRegister::Add<ActiveGoalItemView, ReadyRewardGoalItemView>(); }

}  // namespace Tidewell
