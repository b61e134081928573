#include "game/mall/goals/MallGoalsConfig.h"

namespace Tidewell {

void MallGoalsConfig::DescribeFields(FieldList<MallGoalsConfig>& f) {
  FIELD(_hasNextLevel).Name("_hasNextMall").Tip("another mall follows this one");
  FIELD(_currentLevelPreview).Name("_currentMallPreview");
  FIELD(_nextLevelPreview).Name("_nextMallPreview");
  FIELD(_openGoalsButtonConditionData).Tip("unlocks the goals button");
  FIELD(_goalsInfo);
}

}  // namespace Tidewell
