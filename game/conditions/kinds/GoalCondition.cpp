/*
 * Completes a condition when its goal appears in either of the profile's two reward lists.
 * Initialize first checks the goal id against the current configuration, then looks at the lists
 * as they are, and only then subscribes to additions. Both routes end in Complete, which fills the
 * progress and sets the flag.
 */
#include "game/conditions/kinds/GoalCondition.h"

#include "game/conditions/BaseGoalsConfig.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void GoalCondition::Construct(GoalsProfile& goalsProfile, ILevelConfigs& configs) {
  _goalsProfile = &goalsProfile;
  _currentGoalsConfig = &configs.GoalsConfig();
}

void GoalCondition::Initialize() {
  // With an invalid id nothing is subscribed, so the condition stays at 0 of 1.
  if (!ValidateGoalId()) return;
  const std::string& id = Data().GoalId();
  // The subscriptions below report additions, so a goal that is already in a list has to be found
  // here. Both lists count, because a reward may have been taken before this condition existed.
  if (_goalsProfile->GoalsReadyTakeRewards.Contains(id) || _goalsProfile->GoalsTakedRewards.Contains(id)) {
    Complete();
    return;
  }
  for (auto* list : {&_goalsProfile->GoalsReadyTakeRewards, &_goalsProfile->GoalsTakedRewards}) {
    LifecycleSubscriptions += list->Added().Subscribe([this](const ItemChange<std::string>& change) {
      // The lists hold ids of all goals, so others are ignored. A goal added to both lists in turn
      // calls Complete twice, which writes the same values again.
      if (change.Item == Data().GoalId()) Complete();
    });
  }
}

bool GoalCondition::ValidateGoalId() const {
  const std::string& id = Data().GoalId();
  // Tested before the search, so that an unselected goal gets its own message instead of the one
  // for an unknown id.
  if (id == IGoalConditionData::NONE_SELECT_CONDITION_ID) {
    CoreLogger::LogError("GoalCondition", "Goal data not selected id; dev regex:(?<=data.+\\n).+_goalId: None");
    return false;
  }
  for (const GoalConfigInfo& goal : _currentGoalsConfig->GoalsInfo())
    if (goal.Id == id) return true;
  CoreLogger::LogError("GoalCondition",
                       "Goal data selected not exist id '" + id + "'; regex:(?<=data.+\\n).+_goalId: " + id);
  return false;
}

void GoalCondition::Complete() {
  // Progress goes from 0 to 1 before the flag is set, so whoever reacts to completion reads a full
  // counter.
  _currentProgress = TargetProgress();
  IsCompletedInternal = true;
}

}  // namespace Tidewell
