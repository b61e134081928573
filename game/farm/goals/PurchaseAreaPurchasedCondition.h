#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

class PlayerProgressProfile;

class PurchaseAreaPurchasedCondition : public ProgressCondition<PurchaseAreaPurchasedConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  void Complete();

  PlayerProgressProfile* _progressProfile = nullptr;
};

}  // namespace Tidewell
