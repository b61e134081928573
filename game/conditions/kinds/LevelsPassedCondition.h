/*
 * Declares a condition on the number of passed levels that only completes and shows no progress.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class LevelsPassedCondition : public BaseCondition<LevelsPassedConditionData> {
 public:
  // Must run before Initialize, which dereferences the pointer; the profile must outlive the
  // condition.
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }

 protected:
  void Initialize() override;

 private:
  CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
