/*
 * Completes when the list of missing purchases is empty. Initialize fills the list and crosses off
 * what the profile already holds; later purchases arrive through the subscription.
 */
#include "game/farm/goals/ManyPurchaseAreaPurchasedCondition.h"

#include "game/farm/level/PlayerProgressProfile.h"

namespace Tidewell {

void ManyPurchaseAreaPurchasedCondition::Initialize() {
  _lostPurchasedAreaIds = Data().PurchaseAreaIds();
  const auto& bought = _progressProfile->RxBoughtObjects;
  for (const std::string& id : bought) OnBought(id);
  LifecycleSubscriptions +=
      bought.Added().Subscribe([this](const ItemChange<std::string>& added) { OnBought(added.Item); });
}

void ManyPurchaseAreaPurchasedCondition::OnBought(const std::string& id) {
  const auto found = std::find(_lostPurchasedAreaIds.begin(), _lostPurchasedAreaIds.end(), id);
  if (found == _lostPurchasedAreaIds.end()) return;
  _lostPurchasedAreaIds.erase(found);
  // With 3 ids listed and 1 still missing, the progress is 3 - 1 = 2.
  _currentProgress = TargetProgress() - static_cast<int>(_lostPurchasedAreaIds.size());
  if (_lostPurchasedAreaIds.empty()) IsCompletedInternal = true;
}

}  // namespace Tidewell
