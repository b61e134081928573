#include "game/economy/currency/UpgradePayment.h"

#include "framework/services/ads/AdsService.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {

bool UpgradePayment::PayWithMoney(int price, const MoneyOperationMetaInfoModel& operation) {
  if (price < 0 || !_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, price)) return false;
  _currencyStorage->RemoveCurrency(ConsumableCurrencyTypes::Money, price, operation);
  return true;
}

Task<UpgradePayment::AdResult> UpgradePayment::PayWithAdvertisement(std::string origin, std::string item,
                                                                    std::string progressKey, int needed,
                                                                    CancellationToken token) {
  const AdPlacementInfo placement{std::move(origin), std::move(item), needed,
                                  _currencyStorage->GetRewardProgressValue(progressKey)};
  if (co_await _adsService->ShowRewarded(placement, token) != AdsResult::Success) co_return AdResult::NotWatched;
  // The store's tiles share a key, so the count may belong to another item that is partly paid.
  if (needed < 2) co_return AdResult::Paid;
  if (_currencyStorage->AddRewardsProgress(progressKey, 1) < needed) co_return AdResult::Counted;
  _currencyStorage->RemoveRewardsProgress(progressKey);
  co_return AdResult::Paid;
}

}  // namespace Tidewell
