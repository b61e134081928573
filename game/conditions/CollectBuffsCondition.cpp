#include "game/conditions/CollectBuffsCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void CollectBuffsCondition::Initialize() {
  CompleteAt(TargetProgress(), _goalsProfile->CollectedBuffs, _currentProgress);
}

}  // namespace Tidewell
