#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

class BaseGoalsConfig;
struct ILevelConfigs;
class GoalsProfile;

// Completes when a goal's reward becomes available or has been taken.
class GoalCondition : public ProgressCondition<IGoalConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile, ILevelConfigs& configs);
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  bool ValidateGoalId() const;
  void Complete();

  GoalsProfile* _goalsProfile = nullptr;
  const BaseGoalsConfig* _currentGoalsConfig = nullptr;
};

}  // namespace Tidewell
