/*
 * Declares a yes-or-no condition on the farms the player has finished: IsMetAt decides for a given
 * count, and the target of 1 stands for "met".
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/farm/FarmLevelConditionData.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class FarmLevelCondition : public BaseCondition<FarmLevelConditionData> {
 public:
  // Only the address is kept, so the profile has to outlive the condition.
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;
  std::string GetDescription() const override { return "Check farm level"; }

 private:
  bool IsMetAt(int farmsFinished) const;

  CommonProfile* _commonProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
