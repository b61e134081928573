#include "game/farm/goals/FarmLevelCondition.h"

#include "framework/core/saves/CommonProfile.h"

namespace Tidewell {

void FarmLevelCondition::Initialize() {
  LifeCycleDisposables += _commonProfile->LevelsPassedCount.Subscribe([this](int farmsFinished) {
    if (IsCompletedInternal) return;
    const bool isMet = IsMetAt(farmsFinished);
    _currentProgress = isMet ? TargetProgress() : farmsFinished;
    if (isMet) IsCompletedInternal = true;
  });
}

bool FarmLevelCondition::IsMetAt(int farmsFinished) const {
  const int wanted = Data().FarmLevel();
  switch (Data().CheckType()) {
    case CheckType::GreaterThan: return farmsFinished > wanted;
    case CheckType::LessThan: return farmsFinished < wanted;
    case CheckType::EqualTo: return farmsFinished == wanted;
    case CheckType::GreaterThanOrEqualTo: return farmsFinished >= wanted;
    case CheckType::LessThanOrEqualTo: return farmsFinished <= wanted;
    case CheckType::NotEqualTo: return farmsFinished != wanted;
  }
  return false;
}

}  // namespace Tidewell
