/*
 * Completes the condition when the saved count of passed levels reaches the target from the data.
 */
#include "game/conditions/kinds/LevelsPassedCondition.h"

#include "framework/core/saves/CommonProfile.h"

namespace Tidewell {

void LevelsPassedCondition::Initialize() { CompleteAt(Data().TargetLevelsPassed(), _commonProfile->LevelsPassedCount); }

}  // namespace Tidewell
