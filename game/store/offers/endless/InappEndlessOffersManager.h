#pragma once
#include "game/store/offers/endless/IEndlessOffersManager.h"
#include "game/store/offers/endless/InappEndlessOffersPurchaseHandler.h"

namespace Zolt::Core {
class InAppConfig;
template <class TPanel>
class PanelLoader;
class PurchaseService;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyWidgetsManager;
struct FreeEndlessOfferSlotData;
class GameConditionsController;
struct IEndlessOfferSlotData;
class InappEndlessOffersHudButton;
struct InappEndlessOfferSlotData;
class InappEndlessOffersPopup;
class InGameTimer;
struct MaxPurchaseZonePriceService;
class NoIntersectingScreensTracker;
class OldGameScreen;
class ProductBuyer;

// Runs the endless offer while its module is loaded: a chain of free and paid slots that are claimed in order. A cycle
// ends with its lifetime or its last slot, and the next opens after a cooldown. Each new manager recomputes the phase
// from the saved date. The popup opens by itself only when no other panel is open and no tutorial plays.
class InappEndlessOffersManager : public Object,
                                  public IEndlessOffersManager,
                                  public IInitializable,
                                  public IDisposable {
 public:
  void Construct(InappEndlessOffersConfig& config, GameConditionsController& conditionsController,
                 InGameTimer& inGameTimer, OfferAnalytics& analytics, InappShopProfile& profile,
                 PanelLoader<OldGameScreen>& gameScreenLoader, PanelLoader<InappEndlessOffersPopup>& popupLoader,
                 CurrencyStorage& currencyStorage, CurrencyWidgetsManager& widgetsManager,
                 ManagerCardsStorage& cardsStorage, InAppConfig& inAppConfig, PurchaseService& purchaseService,
                 ProductBuyer& buyer, MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
                 InappEndlessOffersPurchaseHandler& purchaseHandler, NoIntersectingScreensTracker& screensTracker);
  void Initialize() override;
  void Dispose() override;

  // Nothing is shown unless a cycle is open, or if the popup is open already.
  Task<> TryShowOfferPopupAndWaitHideAsync();

  Task<EndlessOfferSlotPurchaseResult> TryBuyCurrentAvailableSlot() override;
  std::optional<EndlessOfferSlotViewData> TryGetSlotViewData(int slotIndexFromLastClaimed) const override;

 private:
  using BoughtSlot = InappEndlessOffersPurchaseHandler::BoughtSlot;

  bool IsCycleOpen() const;
  const IEndlessOfferSlotData* FindSlot(int index) const;
  const ProductConfigModel* FindProduct(const InappEndlessOfferSlotData& slot) const;
  InappEndlessOffersHudButton* HudButton() const;
  void UpdateHudButton();

  void InitializeWhenGameScreenReady();
  void ContinueEndlessOfferFromLaunch();
  void StartCycleTimer(float seconds);
  void StartCooldownTimer(float seconds);
  void ActivateNewEndlessOffer();
  Task<> ActivateNewEndlessOfferWithPopupShow();
  void OnActiveOfferExpiredSelfMidGame();
  void OnTimerUpdatedWheOfferIsActive(const std::string& text);
  void OnLastSlotClaimed();
  void ShowOffersPopup() { TryShowOfferPopupAndWaitHideAsync().Forget(); }

  EndlessOfferSlotPurchaseResult ClaimRewardFromFreeSlot(const FreeEndlessOfferSlotData& slot, int index);
  Task<EndlessOfferSlotPurchaseResult> ClaimRewardFromInappSlot(const InappEndlessOfferSlotData* slot);
  bool SaveClaimedRewardProgress();
  void SendAnalyticsOnNextSlotActivated();
  void OnBoughtSucceed(const BoughtSlot& bought);
  Task<> ShowDelayedPurchase(int slotIndex, EndlessOfferSlotPurchaseResult result);

  const InappEndlessOffersConfig* _config = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  InappEndlessOffersPurchaseHandler* _purchaseHandler = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  OfferAnalytics* _analytics = nullptr;
  InappEndlessOffersProfileData* _profileData = nullptr;
  PanelLoader<OldGameScreen>* _gameScreenLoader = nullptr;
  PanelLoader<InappEndlessOffersPopup>* _popupLoader = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _cardsStorage = nullptr;
  InAppConfig* _inAppConfig = nullptr;
  PurchaseService* _purchaseService = nullptr;
  ProductBuyer* _buyer = nullptr;
  const MaxPurchaseZonePriceService* _maxPurchaseZonePriceService = nullptr;
  CurrencyWidgetsManager* _widgetsManager = nullptr;
  NoIntersectingScreensTracker* _screensTracker = nullptr;

  // Set while a paid slot is being bought; OnBoughtSucceed fills it in.
  std::optional<EndlessOfferSlotPurchaseResult> _runningPurchase;
  // While the popup is opened to show a slot that is counted already: the slot to list first.
  std::optional<int> _firstShownSlot;
  Subscriptions _subscriptions;
  Subscription _timerDisposable;
};

}  // namespace Tidewell
