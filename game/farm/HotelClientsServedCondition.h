/*
 * Declares a condition that counts served hotel clients up to the number given in its data.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/farm/FarmConditionData.h"

namespace Tidewell {

class GoalsProfile;

class HotelClientsServedCondition : public BaseCondition<HotelClientsServedConditionData> {
 public:
  // Has to come before Initialize, which reads the count through this pointer. The profile must
  // outlive the condition.
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return Data().TargetClientsServed(); }

 protected:
  void Initialize() override;

 private:
  GoalsProfile* _goalsProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
