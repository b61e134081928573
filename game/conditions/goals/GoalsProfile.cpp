#include "game/conditions/goals/GoalsProfile.h"

namespace Tidewell {

void GoalsProfile::ClearLevelData() {
  AccumulatedCurrencies.Clear();
  ClientsServedByGallery.Clear();
  ActiveGoalsTimeInfo.Clear();
  GoalsReadyTakeRewards.Clear();
  GoalsTakedRewards.Clear();
}

}  // namespace Tidewell
