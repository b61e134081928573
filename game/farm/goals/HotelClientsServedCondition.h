/*
 * Declares the condition on served hotel clients. The target comes from the authored data, the
 * count from the goals profile, which Construct must supply before Initialize runs.
 */
#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

class GoalsProfile;

class HotelClientsServedCondition : public ProgressCondition<HotelClientsServedConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  int TargetProgress() const override { return Data().TargetClientsServed(); }

 protected:
  void Initialize() override;

 private:
  GoalsProfile* _goalsProfile = nullptr;
};

}  // namespace Tidewell
