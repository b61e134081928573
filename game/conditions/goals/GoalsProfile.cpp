/*
 * Lists the saved fields of the goals profile and resets those that belong to a single farm.
 */
#include "game/conditions/goals/GoalsProfile.h"

namespace Tidewell {

void GoalsProfile::DescribeSection(FieldList<GoalsProfile>& f) {
  FIELD(CollectedBuffs);
  FIELD(ActiveGoalsTimeInfo);
  FIELD(GoalsReadyTakeRewards);
  FIELD(GoalsTakedRewards);
  FIELD(ClientsServedByGallery);
  FIELD(AccumulatedCurrencies);
}

// CollectedBuffs is not cleared, because it counts over all farms. A new per-farm field must be
// cleared here too.
void GoalsProfile::ClearLevelData() {
  AccumulatedCurrencies.Clear();
  ClientsServedByGallery.Clear();
  ActiveGoalsTimeInfo.Clear();
  GoalsReadyTakeRewards.Clear();
  GoalsTakedRewards.Clear();
}

}  // namespace Tidewell
