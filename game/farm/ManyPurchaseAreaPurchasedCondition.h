/*
 * Declares a condition that is met by buying several purchase areas, with progress counted in
 * areas.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/farm/FarmConditionData.h"

namespace Tidewell {

class PlayerProgressProfile;

class ManyPurchaseAreaPurchasedCondition : public BaseCondition<ManyPurchaseAreaPurchasedConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  // One step for each id in the data: three ids give a target of 3. An id listed twice counts
  // twice here.
  int TargetProgress() const override { return static_cast<int>(Data().PurchaseAreaIds().size()); }

 protected:
  void Initialize() override;

 private:
  void OnBought(const std::string& id);

  std::vector<std::string> _lostPurchasedAreaIds;  // still missing
  PlayerProgressProfile* _progressProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
