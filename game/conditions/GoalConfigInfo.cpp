#include "game/conditions/GoalConfigInfo.h"

#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

void GoalConfigInfo::DescribeFields(FieldList<GoalConfigInfo>& f) {
  FIELD(_icon);
  FIELD(_id).Required().Tip("the goal's key in saved games");
  FIELD(_description).Required();
  FIELD(_rewardType).Required();
  FIELD(_rewardValue).Range(0, 2e9).Required();
  FIELD(_isEnablingByCondition).Tip("hide the goal until _enablingConditionData is met");
  FIELD(_enablingConditionData);
  FIELD(_conditionData).Required();
  f.Check(&GoalConfigInfo::FindMistake);
}

std::string GoalConfigInfo::FindMistake() const {
  if (_id == IGoalConditionData::NONE_SELECT_CONDITION_ID) return "\"None\" stands for no goal";
  if (_isEnablingByCondition && !_enablingConditionData) return "the goal waits for a condition that is missing";
  if (_conditionData && !_conditionData->HasProgress())
    return "conditions of this kind can't show any progress; they can only enable a goal";
  return {};
}

}  // namespace Tidewell
