/*
 * Declares the condition on the number of finished farms. It is met as a whole, hence a target
 * progress of 1. Construct must supply the profile before Initialize subscribes to it.
 */
#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmLevelConditionData.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class FarmLevelCondition : public ProgressCondition<FarmLevelConditionData> {
 public:
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;
  std::string GetDescription() const override { return "Check farm level"; }

 private:
  CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
