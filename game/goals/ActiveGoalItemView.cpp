/*
 * Binds a list row to an active goal: Configure draws it and subscribes to clicks and progress,
 * and Dispose ends both subscriptions.
 */
#include "game/goals/ActiveGoalItemView.h"

#include "engine/ui/widgets/Button.h"
#include "game/goals/GoalModels.h"

namespace Tidewell {

void ActiveGoalItemView::DescribeFields(FieldList<ActiveGoalItemView>& f) {
  f.Base<GoalItemView>();
  FIELD(_showMeButton).Required();
}

void ActiveGoalItemView::Configure(Ref<ProgressGoalModelInfo> goal, ShowMeCallback clickByItemCallback) {
  _goalConfigInfo = &goal->GoalInfo();
  _clickByItemCallback = std::move(clickByItemCallback);
  _showMeButton->Owner().SetActive(_clickByItemCallback != nullptr);
  if (_clickByItemCallback) _showMeClicked = _showMeButton->Clicked().Subscribe([this] { OnShowMe(); });
  ShowGoal(goal->GoalInfo(), goal->Condition());
  // ShowGoal has drawn the current count, so only changes matter here. Capturing `goal` by value
  // keeps the model alive for the callback.
  _counterChangerDisposable =
      goal->Condition().CurrentProgress().SubscribeToChanges([this, goal](int) { FillCounter(goal->Condition()); });
}

void ActiveGoalItemView::Dispose() {
  _counterChangerDisposable.Dispose();
  _showMeClicked.Dispose();
}

}  // namespace Tidewell
