#include "game/mall/offline/OfflineMallIncome.h"

#include "engine/core/Rounding.h"
#include "framework/core/app/MonoFacade.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/notifications/NotificationsService.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {
namespace {

Subscription WhenPlayerLeaves(const IMonoFacade& monoFacade, std::function<void()> action) {
  return monoFacade.OnEventFired().Subscribe([action = std::move(action)](MonoEventType event) {
    if (event == MonoEventType::FocusLost || event == MonoEventType::AppQuit) action();
  });
}

}  // namespace

// ---- configuration

void OfflineIncomeConfig::Editor_OnIncomeRangesChange() {
  float start = MinimalMinutes;
  for (RangeIncome& range : IncomeRanges) range.MinMinutes = std::exchange(start, range.MaxMinutes);
}

std::string OfflineIncomeConfig::FindMistake() const {
  if (IncomeRanges.empty()) return "there must be at least one income range";
  for (std::size_t i = 0; i + 1 < IncomeRanges.size(); ++i)
    if (IncomeRanges[i].MaxMinutes <= (i == 0 ? MinimalMinutes : IncomeRanges[i - 1].MaxMinutes))
      return "the income ranges must ascend from MinimalMinutes";
  return "";
}

std::optional<float> OfflineIncomeConfig::TryGetIncomeCoefficientByMinutes(float minutes) const {
  if (!IsIncludeMinutesInOfflineIncome(minutes) || IncomeRanges.empty()) return {};
  for (const RangeIncome& range : IncomeRanges)
    if (range.MaxMinutes > minutes) return range.IncomeCoeff;
  return IncomeRanges.back().IncomeCoeff;
}

float OfflineIncomeConfig::GetMinWaitTimeMinutesForMaxOfflineReward() const {
  if (IncomeRanges.empty()) return MinimalMinutes;
  return std::ranges::max_element(IncomeRanges, {}, &RangeIncome::IncomeCoeff)->MinMinutes;
}

// ---- activity

void OfflineMallIncomePlayerActivityRegister::Construct(IMonoFacade& monoFacade,
                                                        OldPlayerProgressProfile& progressProfile) {
  _monoFacade = &monoFacade;
  _progressProfile = &progressProfile;
}

void OfflineMallIncomePlayerActivityRegister::Dispose() {
  _refreshTimer.Cancel();
  _focusSubscription.Dispose();
}

void OfflineMallIncomePlayerActivityRegister::StartTrackingActivity() {
  RecordActivity();
  RecordActivityAfterInterval(_refreshTimer.Renew()).Forget();
  _focusSubscription = WhenPlayerLeaves(*_monoFacade, [this] { PauseTrackingActivity(); });
}

void OfflineMallIncomePlayerActivityRegister::PauseTrackingActivity() {
  RecordActivity();
  _refreshTimer.Cancel();
}

void OfflineMallIncomePlayerActivityRegister::RecordActivity() {
  _progressProfile->LastTimeActivityForCalculateOfflineIncome = InternetTime::UtcNow();
}

Task<> OfflineMallIncomePlayerActivityRegister::RecordActivityAfterInterval(CancellationToken token) {
  co_await Seconds(TIME_SECONDS_INTERVAL_CHECK_PLAYER_ACTIVITY, std::move(token));
  RecordActivity();
}

std::optional<float> OfflineMallIncomePlayerActivityRegister::TryGetOfflineMinutes() const {
  const DateTime last = _progressProfile->LastTimeActivityForCalculateOfflineIncome;
  if (last == DateTime()) return {};
  return static_cast<float>(InternetTime::TimeSince(last).TotalMinutes());
}

// ---- income

void OfflineMallIncomeCounter::Construct(MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
                                         OfflineMallIncomePlayerActivityRegister& activityRegister,
                                         OfflineIncomeConfig& config, CurrencyStorage& currencyStorage,
                                         AdsService& adsService) {
  _maxPurchaseZonePriceService = &maxPurchaseZonePriceService;
  _activityRegister = &activityRegister;
  _config = &config;
  _currencyStorage = &currencyStorage;
  _adsService = &adsService;
}

bool OfflineMallIncomeCounter::HasOfflineIncomeCurrency() const {
  const std::optional<float> minutes = _activityRegister->TryGetOfflineMinutes();
  return minutes && _config->IsIncludeMinutesInOfflineIncome(*minutes);
}

int OfflineMallIncomeCounter::GetValueSoftCurrencyIncome() const {
  const std::optional<float> minutes = _activityRegister->TryGetOfflineMinutes();
  if (!minutes) {
    CoreLogger::LogError("Try get value without checking by HasOfflineIncomeCurrency()");
    return 0;
  }
  const std::optional<float> coefficient = _config->TryGetIncomeCoefficientByMinutes(*minutes);
  if (!coefficient) return 0;
  const int price = _maxPurchaseZonePriceService->GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money);
  return Round::HalfToEven(*coefficient * static_cast<float>(price));
}

void OfflineMallIncomeCounter::TakeCurrency() {
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Money, GetValueSoftCurrencyIncome(),
                                {"Money offline income collected", "offline_income"});
}

Task<AdsResult> OfflineMallIncomeCounter::TakeX2CurrencyByAdsAsync() {
  const int doubled = Round::Truncate(2.0 * GetValueSoftCurrencyIncome());  // saturates
  const AdsResult result = co_await _adsService->ShowRewarded({AdsOrigins::OFFLINE_INCOME_X2, "offline_income", 0, 0});
  if (result == AdsResult::Success)
    _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Money, doubled,
                                  {"Money offline income x2 collected by ads", "offline_income_x2"});
  co_return result;
}

// ---- notification

void OfflineMallIncomeNotificationScheduler::Construct(OfflineIncomeConfig& config,
                                                       NotificationsService& notificationsService,
                                                       IMonoFacade& monoFacade) {
  _config = &config;
  _notificationsService = &notificationsService;
  _monoFacade = &monoFacade;
}

void OfflineMallIncomeNotificationScheduler::Initialize() {
  _focusSubscription = WhenPlayerLeaves(*_monoFacade, [this] {
    _notificationsService->ScheduleNotification(
        _config->MaxOfflineIncomeReachedNotificationId,
        TimeSpan::FromMinutes(_config->GetMinWaitTimeMinutesForMaxOfflineReward()), /*repeats=*/false);
  });
}

}  // namespace Tidewell
