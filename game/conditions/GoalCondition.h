#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/conditions/ConditionData.h"

namespace Tidewell {

class FarmGoalsConfig;
class FarmLevelsConfigProviderService;
class GoalsProfile;

// A goal counts as reached from the moment on which its reward can be taken.
class GoalCondition : public BaseCondition<IGoalConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile, FarmLevelsConfigProviderService& configs);
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  bool ValidateGoalId() const;
  void Complete();

  GoalsProfile* _goalsProfile = nullptr;
  const FarmGoalsConfig* _currentGoalsConfig = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
