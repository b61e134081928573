/*
 * Names the fields of the goals config, with tips for the next-farm flag and the goals button
 * condition.
 */
#include "game/farm/goals/FarmGoalsConfig.h"

namespace Tidewell {

void FarmGoalsConfig::DescribeFields(FieldList<FarmGoalsConfig>& f) {
  FIELD(_hasNextLevel).Tip("another farm follows this one");
  FIELD(_currentLevelPreview);
  FIELD(_nextLevelPreview);
  FIELD(_openGoalsButtonConditionData).Tip("unlocks the goals button");
  FIELD(_goalsInfo);
}

}  // namespace Tidewell
