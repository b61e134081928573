#pragma once
#include "game/goals/showme/GoalsShowMeFactory.h"

namespace Tidewell {

// The show-me strategies of the mall's goals.
class MallShowMeKinds : public Object, public IGoalShowMeKinds {
 public:
  void AddTo(GoalsShowMeFactory& factory) const override;
};

}  // namespace Tidewell
