#include "game/goals/ReadyRewardGoalItemView.h"

#include "engine/ui/widgets/Button.h"
#include "game/conditions/GameConditionsController.h"
#include "game/goals/GoalModels.h"

namespace Tidewell {

void ReadyRewardGoalItemView::DescribeFields(FieldList<ReadyRewardGoalItemView>& f) {
  f.Base<GoalItemView>();
  FIELD(_takeRewardButton).Required();
}

void ReadyRewardGoalItemView::Configure(Ref<CompletedGoalModelInfo> goal,
                                        GameConditionsController& conditionsController) {
  // The original condition may be disposed by now; a new one reports the same progress.
  ShowGoal(goal->GoalInfo(), *conditionsController.GetCondition(*goal->GoalInfo().ConditionData));
  _takeReward = _takeRewardButton->Clicked().Subscribe([this, goal] { _onRewardTook.Send(goal); });
}

glm::vec3 ReadyRewardGoalItemView::TakeCurrencyButtonPosition() const { return _takeRewardButton->Owner().Position(); }

}  // namespace Tidewell
