/*
 * Derives the published card flags from the saved purchase date and the values that the manager
 * computes.
 */
#include "game/store/offers/monthly/InappMonthlyCardState.h"

#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

void MonthlyCardPurchaseStateProvider::UpdateCardState() {
  _rxIsPurchased = _shopProfile->InappMonthlyCardProfileData.LastCardBoughtDate.has_value();
}

void InappMonthlyCardState::Update(int currentDailyRewardIndex, int currentDailyReward, bool isDailyRewardClaimed,
                                   bool isLastRewardClaimed, bool isDiscountActive) {
  // Comes first because RxIsPurchased() below reads the value refreshed here; a stale one would
  // give the wrong reward availability.
  _purchaseStateProvider->UpdateCardState();
  _currentDailyRewardIndex = currentDailyRewardIndex;
  _currentDailyReward = currentDailyReward;
  _isDailyRewardClaimed = isDailyRewardClaimed;
  _isLastRewardClaimed = isLastRewardClaimed;
  // Follows the plain fields, so whoever reacts to this property reads the new index and amount.
  _rxIsDailyRewardAvailable = RxIsPurchased() && !isDailyRewardClaimed;
  UpdateDiscountOnly(isDiscountActive);
}

void InappMonthlyCardState::SendDiscountTimerText(const std::string& text) {
  if (_rxIsDiscountActive) _subDiscountTimerTextChanged.Send(text);
}

void InappMonthlyCardState::Dispose() {
  _rxIsDailyRewardAvailable.Dispose();
  _subDiscountTimerTextChanged.Dispose();
}

}  // namespace Tidewell
