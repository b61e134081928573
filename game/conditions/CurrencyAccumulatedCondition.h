/*
 * Declares a condition whose target is an amount of currency taken from its data and whose
 * progress is a property of its own.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/conditions/ConditionData.h"

namespace Tidewell {

class GoalsProfile;

class CurrencyAccumulatedCondition : public BaseCondition<CurrencyAccumulatedConditionData> {
 public:
  // Keeps only the address, so the profile must outlive the condition.
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return Data().TargetAccumulatedCurrency(); }

 protected:
  void Initialize() override;

 private:
  GoalsProfile* _goalsProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
