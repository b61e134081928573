/*
 * Collects the price of a purchase and reports whether it is paid. PayForLevel rejects levels that
 * cannot be bought, then hands over to the money or the advertisement path. Both work on
 * CurrencyStorage, which holds the balance as well as the counters of watched advertisements.
 */
#include "game/economy/currency/UpgradePayment.h"

#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Tidewell {

bool UpgradePayment::PayWithMoney(int price, const MoneyOperationMetaInfoModel& operation) {
  // The balance check alone would accept a negative price, such as the MoneyPrice of -1 at the
  // maximum level, because any balance of 0 or more covers it.
  if (price < 0 || !_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, price)) return false;
  _currencyStorage->RemoveCurrency(ConsumableCurrencyTypes::Money, price, operation);
  return true;
}

Task<UpgradePayment::Result> UpgradePayment::PayWithAdvertisement(std::string origin, std::string item,
                                                                  std::string progressKey, int needed,
                                                                  CancellationToken token) {
  const AdPlacementInfo placement{std::move(origin), std::move(item), needed,
                                  _currencyStorage->GetRewardProgressValue(progressKey)};
  if (co_await _adsService->ShowRewarded(placement, token) != AdsResult::Success) co_return Result::NotPaid;
  // A price of one advertisement is paid at once and never touches the counter.
  if (needed < 2) co_return Result::Paid;
  // With 3 needed and nothing counted yet, the first two advertisements give 1 and 2 and return
  // Counted. The third reaches 3, clears the counter for the next purchase and returns Paid.
  if (_currencyStorage->AddRewardsProgress(progressKey, 1) < needed) co_return Result::Counted;
  _currencyStorage->RemoveRewardsProgress(progressKey);
  co_return Result::Paid;
}

Task<UpgradePayment::Result> UpgradePayment::PayForLevel(UpgradeStateInfo level, bool isAds, std::string item,
                                                         std::string progressKey, MoneyOperationMetaInfoModel operation,
                                                         AudioService* audioService) {
  if (level.IsMaxUpgraded || !level.IsConditionCompleted) co_return Result::NotPaid;
  if (isAds) {
    co_await audioService->PlayAndWaitTillPlayed(UiSounds::ButtonUpgrade);
    co_return co_await PayWithAdvertisement(AdsOrigins::STAFF_UPGRADE, std::move(item), std::move(progressKey),
                                            level.NeededRewards);
  }
  audioService->PlaySound(UiSounds::ButtonUpgrade);
  co_return PayWithMoney(level.MoneyPrice, operation) ? Result::Paid : Result::NotPaid;
}

}  // namespace Tidewell
