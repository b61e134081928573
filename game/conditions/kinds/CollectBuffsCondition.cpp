/*
 * Follows the profile's count of collected buffs up to the target from the data.
 */
#include "game/conditions/kinds/CollectBuffsCondition.h"

#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void CollectBuffsCondition::Initialize() { FollowToTarget(_goalsProfile->CollectedBuffs); }

}  // namespace Tidewell
