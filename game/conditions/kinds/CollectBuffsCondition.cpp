#include "game/conditions/kinds/CollectBuffsCondition.h"

#include "game/conditions/goals/GoalsProfile.h"

namespace Tidewell {

void CollectBuffsCondition::Initialize() { FollowToTarget(_goalsProfile->CollectedBuffs); }

}  // namespace Tidewell
