#pragma once
#include "game/Game.h"
#include "game/conditions/goals/BaseGoalsConfig.h"

namespace Tidewell {

// What there is to reach on a farm.
class FarmGoalsConfig : public BaseGoalsConfig {
 public:
  FIELDS(FarmGoalsConfig);
};

}  // namespace Tidewell
