#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// So many more visitors may queue once something has been reached.
struct VisitorConfigInfo {
  FIELDS(VisitorConfigInfo);
  int IncrementVisitorsCount = 0;
  std::unique_ptr<BaseStaticConditionData> ConditionData;
};

}  // namespace Tidewell
