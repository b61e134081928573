/*
 * Shows a goal once in full, then refills only its counter whenever the progress changes.
 */
#include "game/conditions/goals/ActiveGoalItemView.h"

#include "game/conditions/goals/GoalModels.h"

namespace Tidewell {

void ActiveGoalItemView::Configure(Ref<ProgressGoalModelInfo> goal) {
  ShowGoal(goal->GoalInfo(), goal->Condition());
  // The callback captures the Ref, so the goal and its condition stay alive as long as the
  // subscription does.
  _counterChangerDisposable =
      goal->Condition().CurrentProgress().SubscribeToChanges([this, goal](int) { FillCounter(goal->Condition()); });
}

}  // namespace Tidewell
