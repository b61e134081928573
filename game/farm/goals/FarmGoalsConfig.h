/*
 * Describes the authored goals of one farm: the goal list, what unlocks the goals button, and how
 * the farm that may follow is previewed.
 */
#pragma once
#include "game/Game.h"
#include "game/conditions/BaseGoalsConfig.h"

namespace Tidewell {

// The goals of one farm.
class FarmGoalsConfig : public BaseGoalsConfig {
 public:
  FIELDS(FarmGoalsConfig) {
    FIELD(_hasNextLevel).Tip("another farm follows this one");
    FIELD(_currentLevelPreview);
    FIELD(_nextLevelPreview);
    FIELD(_nextLevelBuildings).Tip("pictures of its house, a tree and two fields");
    FIELD(_openGoalsButtonConditionData).Tip("unlocks the goals button");
    FIELD(_goalsInfo);
  }
};

}  // namespace Tidewell
