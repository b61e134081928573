/*
 * Checks the authored goals of a farm and reports what would break them: a missing preview of the
 * next farm, repeated goal ids and unfit conditions. It doesn't stop at the first finding.
 */
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/FarmCheck.h"

namespace Tidewell {

void CheckGoals(FarmCheck& check) {
  const FarmGoalsConfig& goals = *check.Configs().FarmGoalsConfig;
  check.ExpectCondition(goals.OpenGoalsButtonConditionData(), "the goals button");
  if (goals.HasNextLevel() && goals.NextLevelPreview().empty())
    check.Report("its goals have no _nextLevelPreview, the picture of the next farm");
  std::set<std::string> ids;
  for (const GoalConfigInfo& goal : goals.GoalsInfo()) {
    // `second` is false if the id was already in the set, so three goals with one id give two
    // reports.
    if (!ids.insert(goal.Id).second) check.Report("two goals have the id " + goal.Id);
    check.ExpectCondition(goal.ConditionData.get(), "the goal " + goal.Id);
    check.ExpectCondition(goal.EnablingConditionData.get(), "the goal " + goal.Id);
  }
}

}  // namespace Tidewell
