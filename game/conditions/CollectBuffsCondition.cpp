/*
 * Hands the profile's count of collected buffs to FollowToTarget().
 */
#include "game/conditions/CollectBuffsCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void CollectBuffsCondition::Initialize() { FollowToTarget(_goalsProfile->CollectedBuffs); }

}  // namespace Tidewell
