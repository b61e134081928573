#pragma once
#include "game/goals/showme/GoalsShowMeFactory.h"

namespace Tidewell {

// The show-me strategies of the farm's goals.
class FarmShowMeKinds : public Object, public IGoalShowMeKinds {
 public:
  void AddTo(GoalsShowMeFactory& factory) const override;
};

}  // namespace Tidewell
