#pragma once
#include "game/conditions/ConditionData.h"
#include "game/conditions/ProgressCondition.h"

namespace Tidewell {

class FarmGoalsConfig;
class FarmLevelsConfigProviderService;
class GoalsProfile;

// A goal counts as reached from the moment on which its reward can be taken.
class GoalCondition : public ProgressCondition<IGoalConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile, FarmLevelsConfigProviderService& configs);
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  bool ValidateGoalId() const;
  void Complete();

  GoalsProfile* _goalsProfile = nullptr;
  const FarmGoalsConfig* _currentGoalsConfig = nullptr;
};

}  // namespace Tidewell
