/*
 * Completes the condition when the profile's count of passed levels reaches the target from the
 * data.
 */
#include "game/conditions/LevelsPassedCondition.h"

#include "framework/core/CommonProfile.h"

namespace Tidewell {

void LevelsPassedCondition::Initialize() { CompleteAt(Data().TargetLevelsPassed(), _commonProfile->LevelsPassedCount); }

}  // namespace Tidewell
