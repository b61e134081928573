/*
 * Shows a goal and refills its counter whenever the progress of the goal's condition changes.
 */
#include "game/conditions/ActiveGoalItemView.h"

#include "game/conditions/GoalModels.h"

namespace Tidewell {

void ActiveGoalItemView::Configure(Ref<ProgressGoalModelInfo> goal) {
  ShowGoal(goal->GoalInfo(), goal->Condition());
  // The callback captures the Ref as well, because it reads the condition again instead of using
  // the number it is passed.
  _counterChangerDisposable =
      goal->Condition().CurrentProgress().SubscribeToChanges([this, goal](int) { FillCounter(goal->Condition()); });
}

}  // namespace Tidewell
