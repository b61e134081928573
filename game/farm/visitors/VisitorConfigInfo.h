#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// Raises a visitor limit by IncrementVisitorsCount once the condition is complete.
struct VisitorConfigInfo {
  FIELDS(VisitorConfigInfo) {
    FIELD(IncrementVisitorsCount).Range(0, 100).Required();
    FIELD(ConditionData).Required();
  }
  int IncrementVisitorsCount = 0;
  std::unique_ptr<BaseStaticConditionData> ConditionData;
};

}  // namespace Tidewell
