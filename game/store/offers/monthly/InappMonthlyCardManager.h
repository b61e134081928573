#pragma once
#include "game/economy/currency/IIncomeBonusProvider.h"
#include "game/store/offers/monthly/InappMonthlyCardState.h"

namespace Zolt::Core {
class CommonProfile;
class InAppConfig;
template <class TPanel>
class PanelLoader;
struct ProductConfigModel;
struct PurchaseInfo;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;
struct InappMonthlyCardConfig;
class InappMonthlyCardPopup;
struct InappMonthlyCardProfileData;
class InappMonthlyCardPurchaseHandler;
class InGameTimer;
class NoIntersectingScreensTracker;
class OfferAnalytics;
class ProductBuyer;
class PurchaseJournal;

// Runs the monthly card while its module is loaded: the offer, reminders and the one-time discount, the daily rewards,
// the income bonus and the expiry. The saved dates are the authority; each new manager recomputes the card from them,
// and its timers only trigger a refresh. It never requests a save.
class InappMonthlyCardManager : public Object, public IIncomeBonusProvider, public IInitializable, public IDisposable {
 public:
  void Construct(InAppConfig& inAppConfig, CommonProfile& commonProfile, InappMonthlyCardConfig& config,
                 InappShopProfile& shopProfile, PanelLoader<InappMonthlyCardPopup>& popupLoader, ProductBuyer& buyer,
                 PurchaseJournal& journal, CurrencyStorage& currencyStorage, InGameTimer& inGameTimer,
                 OfferAnalytics& analytics, MonthlyCardPurchaseStateProvider& purchaseStateProvider,
                 NoIntersectingScreensTracker& noIntersectingScreensTracker,
                 InappMonthlyCardPurchaseHandler& cardPurchaseHandler,
                 GameConditionsController& gameConditionsController);
  void Initialize() override;
  void Dispose() override;

  const IReadOnlyInappMonthlyCardState& State() const { return *_state; }
  // 0 unless the card is bought.
  Decimal GetIncomeBonusPercent(ConsumableCurrencyTypes currencyType) const override;
  const Property<bool>& RxHasIncomeBonus() const override { return _state->RxIsPurchased(); }
  // Nothing is shown if the card is neither bought nor available, or if the popup is already open.
  void TryShowMonthlyCardPopup() { TryShowMonthlyCardPopupAndWaitHideAsync().Forget(); }
  Task<> TryShowMonthlyCardPopupAndWaitHideAsync();

 private:
  bool IsBought() const;
  DateTime GetCardExpireDate() const;
  TimeSpan GetCardExpireTimeLeft() const;
  InappMonthlyCardPopup* ShowingPopup() const;
  const ProductConfigModel* FindProduct(const std::string& name) const;

  void ResumeCard();
  void UpdateCardState();
  void UpdatePopup();
  void TryStartCardLifeTimer();
  void TryStartDailyRewardTimer();
  void OnCardExpired();
  void OnNewMonthlyCardAvailableForPurchase();
  void ShowPopupWhenScreenIsFree();
  void OnInterstitialShown();
  void ActivateDiscount();
  void StartDiscountTimer(float seconds);
  void ClaimDailyReward();
  Task<> BuyMonthlyCard();
  void OnJournalChanged();
  void OnBuySucceeded(const PurchaseInfo& purchaseInfo);
  void LogMonthlyCardPurchased(const PurchaseInfo& purchaseInfo);

  InAppConfig* _inAppConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  InappMonthlyCardConfig* _config = nullptr;
  InappMonthlyCardProfileData* _profileData = nullptr;
  PanelLoader<InappMonthlyCardPopup>* _popupLoader = nullptr;
  ProductBuyer* _buyer = nullptr;
  PurchaseJournal* _journal = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  OfferAnalytics* _analytics = nullptr;
  NoIntersectingScreensTracker* _noIntersectingScreensTracker = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  InappMonthlyCardPurchaseHandler* _cardPurchaseHandler = nullptr;

  Property<bool> _isAvailable;  // mirrors the condition, which the controller releases once it is complete
  std::optional<InappMonthlyCardState> _state;
  Subscriptions _rxDisposables;
  int _shownInterstitialsCountBeforeReminder = 0;
  Subscription _cardLifeTimerDisposable;
  Subscription _dailyRewardTimerDisposable;
  Subscription _discountTimerDisposable;
};

}  // namespace Tidewell
