/*
 * Hands the item views for active goals and for goals with a ready reward to ComponentRegister in
 * one call.
 */
#include "game/conditions/ConditionsComponents.h"

#include "game/conditions/goals/ActiveGoalItemView.h"
#include "game/conditions/goals/ReadyRewardGoalItemView.h"

namespace Tidewell {

void AddConditionsComponents() { ComponentRegister::Add<ActiveGoalItemView, ReadyRewardGoalItemView>(); }

}  // namespace Tidewell
