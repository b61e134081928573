/*
 * Drives a daily chain of free rewards whose progress lives in the saved profile, so the steps
 * here are thin objects pointing into saved records. Construct binds steps to records and must run
 * before Initialize, which either resumes the saved day or starts a new one. From there one step
 * at a time is activated: it waits on a timer or opens, is collected, and hands over to the next.
 * The controller moves the saved index, the steps change their own state, and observers learn of
 * both through the state property.
 */
#include "game/store/deals/DailyRewardSeries.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/AdsService.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/deals/DailyRewardModels.h"

namespace Tidewell {
namespace {

using State = DailyRewardSeriesElement::State;

// Whole seconds, and one more, so that the timer does not end before the clock has reached the moment.
float CountdownFor(TimeSpan span) { return static_cast<float>(std::trunc(span.TotalSeconds()) + 1); }

}  // namespace

DailyRewardSeriesElement::DailyRewardSeriesElement(InGameTimer& timer, const DailyRewardSeriesItemConfigModel& config,
                                                   DailyRewardSeriesElementInAppProfileData& profileData)
    : _timer(&timer), _configElement(&config), _profileData(&profileData) {
  // Activation starts at the saved index and does not revisit earlier steps, so a step collected
  // before a restart must get its state back here.
  if (profileData.IsCollected) _rxState = State::CollectedReward;
}

// Crystals are a fixed count from the config. Money is the configured coefficient applied to the
// highest zone price, and once collected it is the saved amount, so a later price does not alter
// what the player is shown as received.
DailyRewardSeriesElement::Reward DailyRewardSeriesElement::GetCurrencyReward() const {
  const ConsumableCurrencyTypes type = _configElement->RewardType;
  if (type == ConsumableCurrencyTypes::Crystals) return {type, _configElement->CountHardReward};
  if (type != ConsumableCurrencyTypes::Money) {
    CoreLogger::LogError("DailyRewardSeriesElement", "Unknown reward type, rewards has zero value");
    return {type, 0};
  }
  if (_rxState.Get() == State::CollectedReward) return {type, _profileData->SoftRewardCollected};
  return {type, ScaleAmount(_configElement->CoefSoftReward, _maxSoftAreaPrice)};
}

// The saved deadline decides how much of the wait is left. With a duration of 3600 seconds at
// 12:00, the latest allowed deadline is 13:00: a saved 12:30 is kept and leaves half an hour,
// while a saved 15:00 is cut to 13:00.
void DailyRewardSeriesElement::Activate() {
  if (!_configElement->HasTimer || _profileData->IsTimeSkipped) return MarkOpenFreeReward();
  // A later deadline comes from a clock that was set back, or from a wait that has been shortened since.
  const DateTime latest = InternetTime::UtcNow() + TimeSpan::FromSeconds(_configElement->DurationToFreeInSeconds);
  DateTime& deadline = _profileData->TimeGotActiveElement;
  // Unix time 0 marks a wait that has not begun. The variable is a reference, so this writes the
  // deadline into the profile record.
  if (deadline == DateTime::FromUnixSeconds(0) || deadline > latest) deadline = latest;
  MarkWaitTimer();
}

// The state is entered before the timer starts, because Enter disposes the held timer and would
// stop the new one if it came second. A rest of 90.4 seconds gives a countdown of 91.
void DailyRewardSeriesElement::MarkWaitTimer() {
  Enter(State::WaitTime);
  _timerToOpenFreeRewardDisposer = _timer->StartTimer(
      CountdownFor(_profileData->TimeGotActiveElement - InternetTime::UtcNow()), [this] { MarkOpenFreeReward(); },
      [this](const std::string& text) { _rxTimerUpdate = text; });
}

void DailyRewardSeriesElement::SkipWaitTime() {
  // The flag is saved as well as the state, so that Activate opens the step at once after a
  // restart instead of resuming the old deadline.
  _profileData->IsTimeSkipped = true;
  MarkOpenFreeReward();
}

void DailyRewardSeriesElement::MarkRewardCollected(int rewardCollected) {
  // A crystal amount can be read from the config again, so just the Money amount needs saving.
  if (_configElement->RewardType == ConsumableCurrencyTypes::Money) _profileData->SoftRewardCollected = rewardCollected;
  _profileData->IsCollected = true;
  Enter(State::CollectedReward);
}

// Each change of state passes through here once the step is built. The timer is stopped first,
// since one left running would later call MarkOpenFreeReward and turn a collected or reset step
// free.
void DailyRewardSeriesElement::Enter(State state) {
  _timerToOpenFreeRewardDisposer.Dispose();
  _rxState = state;
}

// ---- the series

void DailyRewardSeriesInAppController::Construct(CurrencyStorage& currencyStorage,
                                                 MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
                                                 DailyRewardSeriesInappShopConfig& config, InappShopProfile& profile,
                                                 AdsService& adsService, InGameTimer& timer) {
  _currencyStorage = &currencyStorage;
  _maxPurchaseZonePriceService = &maxPurchaseZonePriceService;
  _profileData = &profile.DailyRewardSeriesInAppProfileData;
  _adsService = &adsService;
  _timer = &timer;

  // The steps point into this list, so it gets its full size first.
  auto& records = _profileData->Elements;
  // The list can grow here but never shrinks, so a longer saved list keeps its extra records.
  // Growing it later could move the records and leave the steps with dangling pointers.
  records.resize(std::max<std::size_t>(records.size(), ElementCount));
  // The index is the number of steps built so far, read before the push, so the first slot takes
  // record 0 and the fourth takes record 3.
  for (const auto* slot : {&config.FirstSlot, &config.SecondSlot, &config.ThirdSlot, &config.FourthSlot})
    _elements.push_back(std::make_unique<DailyRewardSeriesElement>(timer, *slot, records[_elements.size()]));
  for (const auto& element : _elements)
    _elementStates += element->RxState().SubscribeToChanges([this](State) {
      _rxHasFreeElement =
          std::ranges::any_of(_elements, [](auto& step) { return step->RxState().Get() == State::Free; });
    });
}

// Starting a new day already sets the midnight timer and activates the first step, hence the early
// return. A series begun at 18:00 and resumed at 09:00 is 15 hours old, which is 0 whole days, so
// it continues.
void DailyRewardSeriesInAppController::Initialize() {
  InternetTime::ClampToNow(_profileData->DayActiveRewardSeries);
  if (InternetTime::TimeSince(_profileData->DayActiveRewardSeries).Days() >= 1) return OnStartNextDay();
  RecreateTimerOnResetRewardSeries();
  ActivateCurrentElement();
}

void DailyRewardSeriesInAppController::Dispose() {
  _waiterResetRewardedSeriesDisposer.Dispose();
  for (const auto& element : _elements) element->Dispose();
}

// The index counts collected steps: after the fourth it is 4, one past the last step.
bool DailyRewardSeriesInAppController::IsAllElementsCollected() const {
  return _profileData->IndexActiveDailyElement >= ElementCount;
}

// An index of -1, left by a reset, is read as the first step.
DailyRewardSeriesElement* DailyRewardSeriesInAppController::GetCurrentActiveElement() const {
  return IsAllElementsCollected() ? nullptr : _elements[std::max(0, _profileData->IndexActiveDailyElement)].get();
}

DailyRewardSeriesElement* DailyRewardSeriesInAppController::GetWaitingElement() const {
  DailyRewardSeriesElement* element = GetCurrentActiveElement();
  return element && element->RxState().Get() == State::WaitTime ? element : nullptr;
}

// The raised index is also written back, because CollectReward adds 1 to the raw value: from -1 it
// would get 0 and make the first step active again. With an index of 4 there is no step, and
// nothing happens.
void DailyRewardSeriesInAppController::ActivateCurrentElement() {
  _profileData->IndexActiveDailyElement = std::max(0, _profileData->IndexActiveDailyElement);
  if (DailyRewardSeriesElement* element = GetCurrentActiveElement()) element->Activate();
}

void DailyRewardSeriesInAppController::UpdateRewardValue() {
  const int price = _maxPurchaseZonePriceService->GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money);
  for (const auto& element : _elements) element->SetupMaxSoftAreaPrice(price);
}

// The reward is read before the step is marked, since a collected Money step reports its saved
// amount instead.
void DailyRewardSeriesInAppController::CollectReward() {
  DailyRewardSeriesElement* element = GetCurrentActiveElement();
  if (!element) return;
  const auto [type, amount] = element->GetCurrencyReward();
  // Serves both as the number counted from 1 for analytics and as the index of the next step:
  // index 0 gives 1.
  const int number = _profileData->IndexActiveDailyElement + 1;
  _currencyStorage->AddCurrency(type, amount, {"Daily Reward Series Collected", Format("Element number {0}", number)});
  // The index moves before the step changes state, so observers of that change already see the
  // next step as active. After the fourth step no other state change follows, and this one must
  // find the series complete.
  _profileData->IndexActiveDailyElement = number;
  element->MarkRewardCollected(amount);
  ActivateCurrentElement();
}

// Without a waiting step nothing is charged, and if the payment is refused the wait goes on.
Task<> DailyRewardSeriesInAppController::SkipTimeByHardCurrency() {
  DailyRewardSeriesElement* element = GetWaitingElement();
  if (!element) co_return;
  if (co_await _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Crystals,
                                                     element->ConfigElement().PriceHardCurrencyToSkipTime,
                                                     {"Skip time for DailySeriesReward", "Hard Currency"}))
    element->SkipWaitTime();
}

// The wait keeps running during the advertisement, so the step may have opened by itself by the
// end; then there is nothing left to skip. The caller gets the advertisement's result in either
// case.
Task<AdsResult> DailyRewardSeriesInAppController::SkipTimeByAdsAsync() {
  DailyRewardSeriesElement* element = GetWaitingElement();
  if (!element) co_return AdsResult::None;
  const AdsResult result = co_await _adsService->ShowRewarded({AdsOrigins::DAILY_SERIES_REWARD_SKIP_TIME, "skip_time"});
  // Midnight may have passed meanwhile, and the new series must not open out of order.
  if (result == AdsResult::Success && element == GetWaitingElement()) element->SkipWaitTime();
  co_return result;
}

// ---- the change of day

void DailyRewardSeriesInAppController::ResetSeriesRewardsInNewDay() {
  _profileData->IndexActiveDailyElement = -1;
  _profileData->DayActiveRewardSeries = InternetTime::ServerNow();
  // Overwrites the records in place, which keeps the steps' pointers to them valid.
  std::ranges::fill(_profileData->Elements, DailyRewardSeriesElementInAppProfileData());
}

// Counts to the next midnight of the server clock. At 22:00 the rest is 7200 seconds, and the
// timer gets 7201.
void DailyRewardSeriesInAppController::RecreateTimerOnResetRewardSeries() {
  const DateTime now = InternetTime::ServerNow();
  _waiterResetRewardedSeriesDisposer = _timer->StartTimer(
      CountdownFor(now.Date() + TimeSpan::FromDays(1) - now), [this] { OnStartNextDay(); },
      [this](const std::string& text) { _rxTimerToStartNextDayUpdate = text; });
}

// The saved data is cleared first, so that observers of the state resets read the new day's index.
// Activation comes last, because ResetState would stop a wait that had just been started.
void DailyRewardSeriesInAppController::OnStartNextDay() {
  ResetSeriesRewardsInNewDay();
  RecreateTimerOnResetRewardSeries();
  for (const auto& element : _elements) element->ResetState();
  ActivateCurrentElement();
}

}  // namespace Tidewell
