/*
 * Maps the configuration keys of a goal to its fields and checks rules that span several fields.
 * DescribeFields registers FindMistake as the check of the whole record; it returns a message for
 * the first mistake it finds, or an empty string if there is none.
 */
#include "game/conditions/GoalConfigInfo.h"

#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

void GoalConfigInfo::DescribeFields(FieldList<GoalConfigInfo>& f) {
  FIELD(GoalIcon).Name("_icon");
  CONFIG_FIELD(Id).Required().Tip("the goal's key in saved games");
  CONFIG_FIELD(Description).Required();
  CONFIG_FIELD(RewardType).Required();
  CONFIG_FIELD(RewardValue).Range(0, 2e9).Required();
  CONFIG_FIELD(IsEnablingByCondition).Tip("hide the goal until _enablingConditionData is met");
  CONFIG_FIELD(EnablingConditionData);
  CONFIG_FIELD(ConditionData).Required();
  f.Check(&GoalConfigInfo::FindMistake);
}

std::string GoalConfigInfo::FindMistake() const {
  // GoalCondition treats this id as "nothing selected" and never completes for it, so no real goal
  // may use it.
  if (Id == IGoalConditionData::NONE_SELECT_CONDITION_ID) return "\"None\" stands for no goal";
  if (IsEnablingByCondition && !EnablingConditionData) return "the goal waits for a condition that is missing";
  // Missing data is skipped here because Required() above covers it.
  if (ConditionData && !ConditionData->HasProgress())
    return "conditions of this kind can't show any progress; they can only enable a goal";
  return {};
}

}  // namespace Tidewell
