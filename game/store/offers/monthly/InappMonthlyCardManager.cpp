/*
 * Runs the monthly card through its life: offer, optional discount, purchase, daily rewards and
 * expiry, after which the offer can begin again. The saved dates in _profileData are the source;
 * UpdateCardState() derives _state from them and passes it to the popup. ResumeCard() is the
 * common entry at the start, after a clock correction and after a purchase: it stops the timers,
 * corrects the dates and starts what is still due. Interstitials counted during an offer trigger
 * reminders and the discount. Buying goes out through _buyer, while success comes back from
 * _cardPurchaseHandler.
 */
#include "game/store/offers/monthly/InappMonthlyCardManager.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/monthly/InappMonthlyCardPopup.h"
#include "game/store/offers/monthly/InappMonthlyCardPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "InappMonthlyCardManager";

float SecondsOf(TimeSpan span) { return static_cast<float>(span.TotalSeconds()); }

}  // namespace

void InappMonthlyCardManager::Construct(
    InAppConfig& inAppConfig, CommonProfile& commonProfile, InappMonthlyCardConfig& config,
    InappShopProfile& shopProfile, PanelLoader<InappMonthlyCardPopup>& popupLoader, ProductBuyer& buyer,
    PurchaseJournal& journal, CurrencyStorage& currencyStorage, InGameTimer& inGameTimer, OfferAnalytics& analytics,
    MonthlyCardPurchaseStateProvider& purchaseStateProvider, NoIntersectingScreensTracker& noIntersectingScreensTracker,
    InappMonthlyCardPurchaseHandler& cardPurchaseHandler, GameConditionsController& gameConditionsController) {
  _inAppConfig = &inAppConfig;
  _commonProfile = &commonProfile;
  _config = &config;
  _profileData = &shopProfile.InappMonthlyCardProfileData;
  _popupLoader = &popupLoader;
  _buyer = &buyer;
  _journal = &journal;
  _currencyStorage = &currencyStorage;
  _inGameTimer = &inGameTimer;
  _analytics = &analytics;
  _noIntersectingScreensTracker = &noIntersectingScreensTracker;
  _cardPurchaseHandler = &cardPurchaseHandler;
  _gameConditionsController = &gameConditionsController;
  _state.emplace(purchaseStateProvider, _isAvailable);
}

void InappMonthlyCardManager::Initialize() {
  if (const auto* condition = _config->Condition.get())
    _rxDisposables += _gameConditionsController->ObserveCondition(*condition).Subscribe([this](bool isCompleted) {
      _isAvailable = isCompleted;
    });
  OnJournalChanged();
  _rxDisposables += _journal->Changed().Subscribe([this] { OnJournalChanged(); });

  // Now, and once more when the first answer of a server has corrected the clock.
  _rxDisposables += InternetTime::IsTimeSync().Subscribe([this](bool) { ResumeCard(); });
  // Subscribed after ResumeCard() has run, so an offer that starts here already sees whether a
  // card is bought and a discount is active.
  _rxDisposables += _isAvailable.Subscribe([this](bool) {
    if (!IsBought()) OnNewMonthlyCardAvailableForPurchase();
  });
  _rxDisposables += _commonProfile->InterVideoCounter.SubscribeToChanges([this](int) { OnInterstitialShown(); });
  _rxDisposables +=
      _cardPurchaseHandler->OnPurchased().Subscribe([this](const PurchaseInfo& purchase) { OnBuySucceeded(purchase); });
  // Comes after the subscription: a purchase that the handler has kept from before it is handled
  // now.
  if (const auto cached = _cardPurchaseHandler->PopCachedPurchaseInfo()) OnBuySucceeded(*cached);
}

void InappMonthlyCardManager::Dispose() {
  _rxDisposables.Dispose();
  _state->Dispose();
  _dailyRewardTimerDisposable.Dispose();
  _cardLifeTimerDisposable.Dispose();
  _discountTimerDisposable.Dispose();
}

Decimal InappMonthlyCardManager::GetIncomeBonusPercent(ConsumableCurrencyTypes currencyType) const {
  // Despite the method's name, the result is a fraction: 50 percent in the config gives 0.5.
  // Without a card it is zero.
  return IsBought() ? Decimal(_config->GetProfitBonusPercent(currencyType)) / 100 : Decimal();
}

// The date alone marks the card as running. Its age is not checked here, so expiry takes effect
// when OnCardExpired() clears the date.
bool InappMonthlyCardManager::IsBought() const { return _profileData->LastCardBoughtDate.has_value(); }

DateTime InappMonthlyCardManager::GetCardExpireDate() const {
  // Needs a bought card, since the date is read unchecked. The time of day counts: bought on 1
  // March at 12:00 with 30 days, the card ends on 31 March at 12:00.
  return *_profileData->LastCardBoughtDate + TimeSpan::FromDays(_config->CardLifeTimeDays);
}

TimeSpan InappMonthlyCardManager::GetCardExpireTimeLeft() const {
  return GetCardExpireDate() - InternetTime::ServerNow();
}

const ProductConfigModel* InappMonthlyCardManager::FindProduct(const std::string& name) const {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(name);
  if (!product) CoreLogger::LogError(Tag, "Cannot find product with name: " + name);
  return product;
}

// ---- the running card

void InappMonthlyCardManager::ResumeCard() {
  // The start methods refuse to run while their timer is set, so all three are dropped before
  // anything is recomputed.
  _cardLifeTimerDisposable.Dispose();
  _dailyRewardTimerDisposable.Dispose();
  _discountTimerDisposable.Dispose();
  auto& boughtDate = _profileData->LastCardBoughtDate;
  const auto& paidDate = _profileData->PaidDate;
  const DateTime now = InternetTime::ServerNow();
  // A wrong clock may have ended the card or moved its date. The day of the payment counts whenever it is possible.
  if (paidDate && *paidDate <= now && now < *paidDate + TimeSpan::FromDays(_config->CardLifeTimeDays))
    boughtDate = paidDate;
  if (boughtDate) InternetTime::ClampToNow(*boughtDate);
  if (boughtDate && GetCardExpireTimeLeft() <= TimeSpan()) return OnCardExpired();
  // Must precede the daily timer, which asks _state whether the last reward is claimed.
  UpdateCardState();
  TryStartCardLifeTimer();
  TryStartDailyRewardTimer();
}

void InappMonthlyCardManager::UpdateCardState() {
  const std::vector<int>& rewards = _config->DailyCrystalRewards;
  const int lastIndex = std::max(0, static_cast<int>(rewards.size()) - 1);
  int index = 0;
  bool isClaimed = false, isDiscountActive = false;
  if (IsBought()) {
    // Counts calendar days, not spans of 24 hours: bought at 23:00, the card gives index 1 two
    // hours later. Past the end of the list the last index stays: with 7 rewards, a difference of
    // 9 days gives 6.
    const TimeSpan days = InternetTime::ServerNow().Date() - _profileData->LastCardBoughtDate->Date();
    index = std::clamp(days.Days(), 0, lastIndex);
    // Just today's index is compared, so the reward of a missed day cannot be claimed later.
    isClaimed = _profileData->LastClaimedRewardIndex == index;
  } else if (auto& start = _profileData->LastDiscountStartDate) {
    InternetTime::ClampToNow(*start);
    // With a lifetime of 24 hours and a start 5 hours ago, 19 hours are left, which is 68400
    // seconds.
    const float remaining =
        SecondsOf(TimeSpan::FromHours(_config->DiscountLifeTimeHours) - InternetTime::TimeSince(*start));
    isDiscountActive = remaining > 0;
    if (isDiscountActive) StartDiscountTimer(remaining);
  }
  _state->Update(index, rewards.empty() ? 0 : rewards[index], isClaimed, isClaimed && index == lastIndex,
                 isDiscountActive);
  UpdatePopup();
}

void InappMonthlyCardManager::TryStartCardLifeTimer() {
  if (_cardLifeTimerDisposable)
    return CoreLogger::LogError(Tag, "Cannot start new card life timer while another is still active!");
  if (!IsBought()) return;
  _cardLifeTimerDisposable = _inGameTimer->StartTimer(
      SecondsOf(GetCardExpireTimeLeft()),
      [this] {
        // Cleared before OnCardExpired(), so a later card can start its timer. The daily timer may
        // aim at the same moment and must not fire for the ended card.
        _cardLifeTimerDisposable.Dispose();
        _dailyRewardTimerDisposable.Dispose();
        OnCardExpired();
      },
      [this](const std::string& text) {
        if (auto* popup = ShowingPopup()) popup->UpdateCardLifeTimerText(text);
      });
}

void InappMonthlyCardManager::TryStartDailyRewardTimer() {
  if (_dailyRewardTimerDisposable)
    return CoreLogger::LogError(Tag, "Cannot start new daily reward timer while another is still active!");
  if (!IsBought() || _state->IsLastRewardClaimed()) return;
  const DateTime now = InternetTime::ServerNow();
  // The next midnight, or the end of the card if that is sooner: at 21:00 the timer runs 3 hours,
  // unless the card ends at 23:00, which makes it 2.
  const DateTime target = std::min(now.Date() + TimeSpan::FromDays(1), GetCardExpireDate());
  // The timer can end just before the clock reaches the target, and then restarts; the minimum limits how often.
  _dailyRewardTimerDisposable = _inGameTimer->StartTimer(
      std::max(SecondsOf(target - now), 1.0f),
      [this] {
        // Cleared first, or the restart below would be refused.
        _dailyRewardTimerDisposable.Dispose();
        UpdateCardState();
        TryStartDailyRewardTimer();
      },
      [this](const std::string& text) {
        auto* popup = ShowingPopup();
        if (popup && _state->IsDailyRewardClaimed()) popup->UpdateDailyRewardTimerText(text);
      });
}

void InappMonthlyCardManager::ClaimDailyReward() {
  // Uses the day that the last UpdateCardState() found. The index is zero-based but the name sent
  // with the currency is not: index 0 becomes reward_1.
  const int index = _state->CurrentDailyRewardIndex();
  _profileData->LastClaimedRewardIndex = index;
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Crystals, _state->CurrentDailyReward(),
                                {"Collect month card daily reward", Format("reward_{0}", index + 1)});
  UpdateCardState();
  if (_state->IsLastRewardClaimed()) _dailyRewardTimerDisposable.Dispose();
}

// Keeps LastClaimedRewardIndex, which the next purchase clears: if a wrong clock has ended the card, ResumeCard() brings
// it back, and today's reward must not come again.
void InappMonthlyCardManager::OnCardExpired() {
  _profileData->LastCardBoughtDate.reset();
  // OnNewMonthlyCardAvailableForPurchase() does nothing while this is set, so clearing it lets a
  // new offer start.
  _profileData->LastCardStartTime.reset();
  UpdateCardState();
  OnNewMonthlyCardAvailableForPurchase();
}

// ---- the offer

void InappMonthlyCardManager::OnNewMonthlyCardAvailableForPurchase() {
  // The start time is kept in the profile, so an offer that has begun already is neither reported
  // nor announced again.
  if (_profileData->LastCardStartTime || !_isAvailable) return;
  if (const auto* product = FindProduct(_config->GetProductName(_state->RxIsDiscountActive())))
    _analytics->LogOneSlotOfferStart(
        *product, PaymentType::Offer, 0,
        OfferMetaData(product->Payouts, _config->GetMonthlyCardBuffsAsAnalyticsMetaData()));
  _profileData->LastCardStartTime = InternetTime::ServerNow();
  ShowPopupWhenScreenIsFree();
}

void InappMonthlyCardManager::OnInterstitialShown() {
  if (!_profileData->LastCardStartTime) return;
  // Both counters are raised before the comparisons, so a limit of 0 never matches. With reminders
  // set to 3 and the discount to 5, the third interstitial brings a reminder and the fifth the
  // discount.
  ++_shownInterstitialsCountBeforeReminder;
  const int total = ++_profileData->ShownInterstitialsCountAfterCardIsAvailableForPurchase;
  if (total == _config->InterstitialsCountToStartDiscount && !_profileData->LastDiscountStartDate) {
    ActivateDiscount();
    ShowPopupWhenScreenIsFree();
  } else if (_shownInterstitialsCountBeforeReminder == _config->InterstitialsCountToShowPopup) {
    _shownInterstitialsCountBeforeReminder = 0;
    ShowPopupWhenScreenIsFree();
  }
}

void InappMonthlyCardManager::ActivateDiscount() {
  _profileData->LastDiscountStartDate = InternetTime::UtcNow();
  _state->UpdateDiscountOnly(true);
  UpdatePopup();
  StartDiscountTimer(_config->DiscountLifeTimeHours * 3600);
}

void InappMonthlyCardManager::StartDiscountTimer(float seconds) {
  if (_discountTimerDisposable)
    return CoreLogger::LogError(Tag, "Cannot start new discount timer while another is still active!");
  _discountTimerDisposable = _inGameTimer->StartTimer(
      seconds,
      [this] {
        _discountTimerDisposable.Dispose();
        // The start date stays saved, which keeps OnInterstitialShown() from starting the discount
        // again.
        _state->UpdateDiscountOnly(false);
        UpdatePopup();
      },
      [this](const std::string& text) { _state->SendDiscountTimerText(text); });
}

// ---- buying

Task<> InappMonthlyCardManager::BuyMonthlyCard() {
  if (_state->IsPurchasePending()) co_return;
  // The discount decides the product at the moment of the press. Nothing is granted here; success
  // arrives at OnBuySucceeded().
  if (const auto* product = FindProduct(_config->GetProductName(_state->RxIsDiscountActive())))
    co_await _buyer->BuyAsync(product->ToProductDef());
}

void InappMonthlyCardManager::OnJournalChanged() {
  _state->SetPurchasePending(_journal->IsPendingFor(*_cardPurchaseHandler));
  UpdatePopup();
}

void InappMonthlyCardManager::OnBuySucceeded(const PurchaseInfo& purchaseInfo) {
  _currencyStorage->FireCachedCurrencyChanges(ConsumableCurrencyTypes::Crystals);
  // Recomputes state and timers from the dates in the profile. It also ends a running discount
  // timer, which UpdateCardState() does not restart for a bought card.
  ResumeCard();
  LogMonthlyCardPurchased(purchaseInfo);
  // Empties the handler's cache, or the next Initialize() could handle this purchase a second
  // time.
  _cardPurchaseHandler->PopCachedPurchaseInfo();
}

void InappMonthlyCardManager::LogMonthlyCardPurchased(const PurchaseInfo& purchaseInfo) {
  const ProductConfigModel* product = FindProduct(purchaseInfo.ProductName);
  if (!product) return;
  const auto& start = _profileData->LastCardStartTime;
  if (!start) return CoreLogger::Warning(Tag, "The card was bought without an offer; the purchase is not reported");
  _analytics->LogOneSlotOfferComplete(
      *product, PaymentType::Offer, OfferAnalytics::Duration(start), purchaseInfo.Price,
      OfferMetaData(product->Payouts, _config->GetMonthlyCardBuffsAsAnalyticsMetaData()));
}

// ---- the popup

Task<> InappMonthlyCardManager::TryShowMonthlyCardPopupAndWaitHideAsync() {
  if (!IsBought() && !_isAvailable) co_return;
  // The loading state covers the time before the panel exists, so two quick presses open one
  // popup.
  if (_popupLoader->GetPanel() || _popupLoader->State().Get() == PanelLoaderState::Loading) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  popup->Configure(*_config, *_state, [this] { BuyMonthlyCard().Forget(); }, [this] { ClaimDailyReward(); });
  co_await popup->ShowAndWaitForHideAsync();
}

void InappMonthlyCardManager::ShowPopupWhenScreenIsFree() {
  _noIntersectingScreensTracker->ExecuteActionWhenNoIntersectingScreens([this] { TryShowMonthlyCardPopup(); });
}

InappMonthlyCardPopup* InappMonthlyCardManager::ShowingPopup() const {
  // Timer texts go to a popup that is showing; UpdatePopup() also reaches one that is loaded but
  // not in that state.
  return _popupLoader->State().Get() == PanelLoaderState::Showing ? _popupLoader->GetPanel() : nullptr;
}

void InappMonthlyCardManager::UpdatePopup() {
  if (auto* popup = _popupLoader->GetPanel()) popup->UpdateState(*_state);
}

}  // namespace Tidewell
