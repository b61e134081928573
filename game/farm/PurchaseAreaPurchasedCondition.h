/*
 * Declares a condition on the purchase of a single area. It has one step, so its target is 1 and
 * progress is either there or not.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/farm/FarmConditionData.h"

namespace Tidewell {

class PlayerProgressProfile;

class PurchaseAreaPurchasedCondition : public BaseCondition<PurchaseAreaPurchasedConditionData> {
 public:
  // Keeps a pointer only: the profile must outlive the condition.
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  void Complete();

  PlayerProgressProfile* _progressProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
