#include "game/farm/goals/FarmGoalsConfig.h"

namespace Tidewell {

void FarmGoalsConfig::DescribeFields(FieldList<FarmGoalsConfig>& f) {
  FIELD(_hasNextLevel).Tip("another farm follows this one");
  FIELD(_currentLevelPreview);
  FIELD(_nextLevelPreview);
  FIELD(_openGoalsButtonConditionData).Tip("when the button of the goals appears");
  FIELD(_goalsInfo);
}

}  // namespace Tidewell
