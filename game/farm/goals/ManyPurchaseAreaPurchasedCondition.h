/*
 * Declares the condition on a set of purchases, whose progress counts the listed ones already
 * bought. OnBought handles saved and new purchases alike. Construct must supply the profile before
 * Initialize reads it.
 */
#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

class PlayerProgressProfile;

class ManyPurchaseAreaPurchasedCondition : public ProgressCondition<ManyPurchaseAreaPurchasedConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return static_cast<int>(Data().PurchaseAreaIds().size()); }

 protected:
  void Initialize() override;

 private:
  void OnBought(const std::string& id);

  std::vector<std::string> _lostPurchasedAreaIds;  // not bought yet
  PlayerProgressProfile* _progressProfile = nullptr;
};

}  // namespace Tidewell
