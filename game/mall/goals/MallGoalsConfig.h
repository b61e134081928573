#pragma once
#include "game/conditions/BaseGoalsConfig.h"

namespace Tidewell {

// The goals of one mall.
class MallGoalsConfig : public BaseGoalsConfig {
 public:
  FIELDS(MallGoalsConfig) {
    FIELD(_hasNextLevel).Name("_hasNextMall").Tip("another mall follows this one");
    FIELD(_currentLevelPreview).Name("_currentMallPreview");
    FIELD(_nextLevelPreview).Name("_nextMallPreview");
    FIELD(_nextLevelBuildings).Name("_nextMallShops").Tip("pictures of some of its shops");
    FIELD(_openGoalsButtonConditionData).Tip("unlocks the goals button");
    FIELD(_goalsInfo);
  }
  bool HasNextMall() const { return HasNextLevel(); }
};

}  // namespace Tidewell
