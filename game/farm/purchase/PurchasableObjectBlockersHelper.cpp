/*
 * Tells whether an object's purchase blockers and condition still hold it back, and lets a caller
 * wait until neither does. Both tests read live state, the bought ids and the conditions
 * controller, and cache nothing. The wait tests once, then tests again on each purchase or
 * condition event.
 */
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"

#include "game/conditions/GameConditionsController.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"

namespace Tidewell {

bool PurchasableObjectBlockersHelper::IsObjectBlockedByPurchases(const PurchasableObjectConfigModel& model) const {
  const auto& blockers = model.BlockerByOtherPurchases;
  // An object without purchase blockers counts as unblocked, because all_of is true for an empty
  // list.
  return !std::all_of(blockers.begin(), blockers.end(),
                      [this](auto& id) { return _progressProfile->RxBoughtObjects.Contains(id); });
}

bool PurchasableObjectBlockersHelper::IsObjectBlockedByCondition(const PurchasableObjectConfigModel& model) const {
  const auto* condition = model.BlockerByCondition.get();
  return condition && !_conditionsController->ObserveCondition(*condition);
}

void PurchasableObjectBlockersHelper::WaitForBlockersToComplete(const PurchasableObjectConfigModel& model,
                                                                std::function<void()> callback) {
  if (!IsObjectBlocked(model)) return callback();
  const auto toUnit = [](auto&) { return Unit{}; };
  // Events are reduced to Unit because they only trigger a new test; what was bought or changed is
  // irrelevant.
  Stream<Unit> news = _progressProfile->RxBoughtObjects.Added().AsStream().Select(toUnit);
  if (const auto* condition = model.BlockerByCondition.get())
    news = news.Merge(_conditionsController->ObserveCondition(*condition).AsStream().Select(toUnit));
  // Where comes before First, so events that leave the object blocked don't use up the single
  // callback.
  _lifecycleDisposables +=
      news.Where([this, &model](Unit) { return !IsObjectBlocked(model); }).First().Subscribe([callback](Unit) {
        callback();
      });
}

}  // namespace Tidewell
