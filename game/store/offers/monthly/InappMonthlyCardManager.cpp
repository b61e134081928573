#include "game/store/offers/monthly/InappMonthlyCardManager.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/BaseStaticConditionData.h"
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
    _subscriptions += _gameConditionsController->ObserveCondition(*condition).Subscribe([this](bool isCompleted) {
      _isAvailable = isCompleted;
    });
  GiveBackDaysOfAWrongClock();
  OnJournalChanged();
  _subscriptions += _journal->Changed().Subscribe([this] { OnJournalChanged(); });

  if (IsBought() && GetCardExpireTimeLeft() <= TimeSpan()) {
    OnCardExpired();
  } else {
    UpdateCardState();
    TryStartCardLifeTimer();
    TryStartDailyRewardTimer();
  }
  _subscriptions += _isAvailable.Subscribe([this](bool) {
    if (!IsBought()) OnNewMonthlyCardAvailableForPurchase();
  });
  _subscriptions += _commonProfile->InterVideoCounter.SubscribeToChanges([this](int) { OnInterstitialShown(); });
  _subscriptions +=
      _cardPurchaseHandler->OnPurchased().Subscribe([this](const PurchaseInfo& purchase) { OnBuySucceeded(purchase); });
  if (const auto cached = _cardPurchaseHandler->PopCachedPurchaseInfo()) OnBuySucceeded(*cached);
}

void InappMonthlyCardManager::Dispose() {
  _subscriptions.Dispose();
  _state->Dispose();
  _dailyRewardTimerSubscription.Dispose();
  _cardLifeTimerSubscription.Dispose();
  _discountTimerSubscription.Dispose();
}

Decimal InappMonthlyCardManager::GetIncomeBonusPercent(ConsumableCurrencyTypes currencyType) const {
  return IsBought() ? Decimal(_config->GetProfitBonusPercent(currencyType)) / 100 : Decimal();
}

bool InappMonthlyCardManager::IsBought() const { return _profileData->LastCardBoughtDate.has_value(); }

DateTime InappMonthlyCardManager::GetCardExpireDate() const {
  return *_profileData->LastCardBoughtDate + TimeSpan::FromDays(_config->CardLifeTimeDays);
}

TimeSpan InappMonthlyCardManager::GetCardExpireTimeLeft() {
  return TimeSpan::FromDays(_config->CardLifeTimeDays) - InternetTime::TimeSince(*_profileData->LastCardBoughtDate);
}

const ProductConfigModel* InappMonthlyCardManager::FindProduct(const std::string& name) const {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(name);
  if (!product) CoreLogger::LogError(Tag, "Cannot find product with name: " + name);
  return product;
}

// ---- the running card

int InappMonthlyCardManager::LastRewardIndex() const {
  return std::max(0, static_cast<int>(_config->DailyCrystalRewards.size()) - 1);
}

int InappMonthlyCardManager::TodaysRewardIndex() const {
  const TimeSpan days = InternetTime::ServerNow().Date() - _profileData->LastCardBoughtDate->Date();
  return std::clamp(days.Days(), 0, LastRewardIndex());
}

void InappMonthlyCardManager::UpdateCardState() {
  CountDay();
  const std::vector<int>& rewards = _config->DailyCrystalRewards;
  const int lastIndex = LastRewardIndex();
  int index = 0;
  bool isClaimed = false, isDiscountActive = false;
  if (IsBought()) {
    index = TodaysRewardIndex();
    isClaimed = _profileData->LastClaimedRewardIndex == index;
  } else if (auto& start = _profileData->LastDiscountStartDate) {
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
  if (_cardLifeTimerSubscription)
    return CoreLogger::LogError(Tag, "Cannot start new card life timer while another is still active!");
  if (!IsBought()) return;
  _cardLifeTimerSubscription = _inGameTimer->StartTimer(
      SecondsOf(GetCardExpireTimeLeft()),
      [this] {
        _cardLifeTimerSubscription.Dispose();
        _dailyRewardTimerSubscription.Dispose();
        OnCardExpired();
      },
      [this](const std::string& text) {
        if (auto* popup = ShowingPopup()) popup->UpdateCardLifeTimerText(text);
      });
}

void InappMonthlyCardManager::TryStartDailyRewardTimer() {
  if (_dailyRewardTimerSubscription)
    return CoreLogger::LogError(Tag, "Cannot start new daily reward timer while another is still active!");
  if (!IsBought() || _state->IsLastRewardClaimed()) return;
  const DateTime now = InternetTime::ServerNow();
  const DateTime target = std::min(now.Date() + TimeSpan::FromDays(1), GetCardExpireDate());
  // The timer can end just before the clock reaches the target, and then restarts; the minimum limits how often.
  _dailyRewardTimerSubscription = _inGameTimer->StartTimer(
      std::max(SecondsOf(target - now), 1.0f),
      [this] {
        _dailyRewardTimerSubscription.Dispose();
        UpdateCardState();
        TryStartDailyRewardTimer();
      },
      [this](const std::string& text) {
        auto* popup = ShowingPopup();
        if (popup && _state->IsDailyRewardClaimed()) popup->UpdateDailyRewardTimerText(text);
      });
}

void InappMonthlyCardManager::ClaimDailyReward() {
  const int index = _state->CurrentDailyRewardIndex();
  _profileData->LastClaimedRewardIndex = index;
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Crystals, _state->CurrentDailyReward(),
                                {"Collect month card daily reward", Format("reward_{0}", index + 1)});
  UpdateCardState();
  if (_state->IsLastRewardClaimed()) _dailyRewardTimerSubscription.Dispose();
}

void InappMonthlyCardManager::OnCardExpired() {
  _profileData->LastCardBoughtDate.reset();
  _profileData->LastClaimedRewardIndex.reset();
  _profileData->LastCardStartTime.reset();
  UpdateCardState();
  OnNewMonthlyCardAvailableForPurchase();
}

void InappMonthlyCardManager::CountDay() {
  auto& days = _profileData->Days;
  const DateTime today = InternetTime::ServerNow().Date();
  if (!days || days->LastPlayed == today) return;
  days->LastPlayed = today;
  ++days->Played;
}

// The game's time never runs backwards, so it stays ahead after a start on a clock that was ahead, and catches up after
// one that was behind. The card then goes on from the days that were played, so that it brings its rewards, and hardly
// more, however often the clock is changed.
void InappMonthlyCardManager::GiveBackDaysOfAWrongClock() {
  auto& days = _profileData->Days;
  const auto ahead = InternetTime::AheadOfDevice();
  if (!ahead) return;
  const DateTime now = InternetTime::ServerNow();
  // Bought before the days were counted. Today's date may be wrong.
  if (!days && IsBought())
    days = {std::min(TodaysRewardIndex(), _profileData->LastClaimedRewardIndex.value_or(-1) + 1), now.Date(), *ahead};
  if (!days) return;
  CountDay();
  const TimeSpan change = *ahead - std::exchange(days->AheadOfDevice, *ahead);
  // Less costs at most one reward, and may be a machine that takes its time zone for UTC.
  const bool wasClockWrong = std::max(change, -change) > TimeSpan::FromHours(12);
  if (!wasClockWrong || days->Played >= _config->CardLifeTimeDays) return;
  auto& claimed = _profileData->LastClaimedRewardIndex;
  const bool isClaimed = IsBought() && claimed == TodaysRewardIndex();
  _profileData->LastCardBoughtDate = now - TimeSpan::FromDays(days->Played);
  claimed = isClaimed ? std::optional(days->Played) : std::nullopt;
}

// ---- the offer

void InappMonthlyCardManager::OnNewMonthlyCardAvailableForPurchase() {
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
  if (_discountTimerSubscription)
    return CoreLogger::LogError(Tag, "Cannot start new discount timer while another is still active!");
  _discountTimerSubscription = _inGameTimer->StartTimer(
      seconds,
      [this] {
        _discountTimerSubscription.Dispose();
        _state->UpdateDiscountOnly(false);
        UpdatePopup();
      },
      [this](const std::string& text) { _state->SendDiscountTimerText(text); });
}

// ---- buying

Task<> InappMonthlyCardManager::BuyMonthlyCard() {
  if (_state->IsPurchasePending()) co_return;
  if (const auto* product = FindProduct(_config->GetProductName(_state->RxIsDiscountActive())))
    co_await _buyer->BuyAsync(product->ToProductDef());
}

void InappMonthlyCardManager::OnJournalChanged() {
  _state->SetPurchasePending(_journal->IsPendingFor(*_cardPurchaseHandler));
  UpdatePopup();
}

void InappMonthlyCardManager::OnBuySucceeded(const PurchaseInfo& purchaseInfo) {
  _currencyStorage->FireCachedCurrencyChanges(ConsumableCurrencyTypes::Crystals);
  _discountTimerSubscription.Dispose();
  // Initialize has started these already if the card was granted before this module opened.
  _cardLifeTimerSubscription.Dispose();
  _dailyRewardTimerSubscription.Dispose();
  UpdateCardState();
  TryStartCardLifeTimer();
  TryStartDailyRewardTimer();
  LogMonthlyCardPurchased(purchaseInfo);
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
  if (_popupLoader->GetPanel() || _popupLoader->State().Get() == PanelLoaderState::Loading) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  popup->Configure(*_config, *_state, [this] { BuyMonthlyCard().Forget(); }, [this] { ClaimDailyReward(); });
  co_await popup->ShowAndWaitForHideAsync();
}

void InappMonthlyCardManager::ShowPopupWhenScreenIsFree() {
  _noIntersectingScreensTracker->ExecuteActionWhenNoIntersectingScreens([this] { TryShowMonthlyCardPopup(); });
}

InappMonthlyCardPopup* InappMonthlyCardManager::ShowingPopup() const {
  return _popupLoader->State().Get() == PanelLoaderState::Showing ? _popupLoader->GetPanel() : nullptr;
}

void InappMonthlyCardManager::UpdatePopup() {
  if (auto* popup = _popupLoader->GetPanel()) popup->UpdateState(*_state);
}

}  // namespace Tidewell
