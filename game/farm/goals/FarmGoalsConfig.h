#pragma once
#include "game/Game.h"
#include "game/conditions/BaseGoalsConfig.h"

namespace Tidewell {

// The goals of one farm.
class FarmGoalsConfig : public BaseGoalsConfig {
 public:
  FIELDS(FarmGoalsConfig);
};

}  // namespace Tidewell
