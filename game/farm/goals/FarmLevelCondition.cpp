/*
 * Watches the number of finished farms and completes once the data's IsMetAt accepts it.
 */
#include "game/farm/goals/FarmLevelCondition.h"

#include "framework/core/saves/CommonProfile.h"

namespace Tidewell {

void FarmLevelCondition::Initialize() {
  LifecycleSubscriptions += _commonProfile->LevelsPassedCount.Subscribe([this](int farmsFinished) {
    // Completion is final: a later count that fails the check changes nothing.
    if (IsCompletedInternal) return;
    const bool isMet = Data().IsMetAt(farmsFinished);
    _currentProgress = isMet ? TargetProgress() : farmsFinished;
    if (isMet) IsCompletedInternal = true;
  });
}

}  // namespace Tidewell
