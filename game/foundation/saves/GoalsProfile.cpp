/*
 * Registers the goals' saved state and resets the part that belongs to one level.
 */
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void GoalsProfile::DescribeSection(FieldList<GoalsProfile>& f) {
  FIELD(CollectedBuffs).NonNegative();
  FIELD(ActiveGoalsTimeInfo);
  FIELD(GoalsReadyTakeRewards);
  FIELD(GoalsTakedRewards);
  FIELD(ClientsServedByGallery).NonNegative();
  FIELD(AccumulatedCurrencies).Range(INT32_MIN, INT32_MAX);
}

void GoalsProfile::ClearLevelData() {
  // Drops the entries instead of zeroing them; the getters create them again on the next access.
  AccumulatedCurrencies.Clear();
  ClientsServedByGallery.Clear();
  ActiveGoalsTimeInfo.Clear();
  GoalsReadyTakeRewards.Clear();
  GoalsTakedRewards.Clear();
}

}  // namespace Tidewell
