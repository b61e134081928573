#include "game/farm/goals/PurchaseAreaPurchasedCondition.h"

#include "game/farm/level/PlayerProgressProfile.h"

namespace Tidewell {

void PurchaseAreaPurchasedCondition::Initialize() {
  const auto& bought = _progressProfile->RxBoughtObjects;
  if (bought.Contains(Data().PurchaseAreaId())) return Complete();
  LifecycleSubscriptions += bought.Added().Subscribe([this](const ItemChange<std::string>& added) {
    if (added.Item == Data().PurchaseAreaId()) Complete();
  });
}

void PurchaseAreaPurchasedCondition::Complete() {
  _currentProgress = TargetProgress();
  IsCompletedInternal = true;
}

}  // namespace Tidewell
