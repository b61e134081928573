#pragma once
#include <set>

#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class InAppConfig;
template <class TPanel>
class PanelLoader;
struct ProductConfigModel;
struct PurchaseInfo;
}  // namespace Zolt::Core

namespace Tidewell {

class GameConditionsController;
class InappShopProfile;
class InappShopPurchaseHandler;
struct InappSpecialOfferConfigData;
class InappSpecialOfferHudButton;
class InappSpecialOfferPopup;
struct InappSpecialOfferProfileData;
struct InappSpecialOffersConfig;
class InGameTimer;
class NoIntersectingScreensTracker;
class OfferAnalytics;
class OldGameScreen;

// Rotates the special offers while its module is loaded. One offer is on sale until it is bought or its lifetime ends;
// after its cooldown follows the next whose condition is met. Each new scheduler recomputes the phase from the saved
// date. InappShopPurchaseHandler grants the purchases.
class InappSpecialOffersScheduler : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(GameConditionsController& conditionsController, InappSpecialOffersConfig& config,
                 InappShopPurchaseHandler& purchaseHandler, InappShopProfile& profile,
                 PanelLoader<InappSpecialOfferPopup>& popupLoader, PanelLoader<OldGameScreen>& gameScreenLoader,
                 InGameTimer& inGameTimer, InAppConfig& inAppConfig, OfferAnalytics& analytics,
                 NoIntersectingScreensTracker& noIntersectingScreensTracker);
  void Begin() override;
  void Dispose() override;

  // False if no offer is on sale. Despite its name, it ends as soon as the popup is shown.
  Task<bool> TryShowOfferPopupAndWaitForCloseOfferAsync();

 private:
  // Null before the first offer.
  const InappSpecialOfferConfigData* GetLastActiveOfferData() const;
  // Null during a cooldown too.
  const InappSpecialOfferConfigData* GetRunningOffer() const;
  const ProductConfigModel* FindProduct(const std::string& name) const;
  InappSpecialOfferHudButton* SpecialOfferHudButton() const;
  void UpdateHudButton();
  void ShowOfferPopup() { TryShowOfferPopupAndWaitForCloseOfferAsync().Forget(); }

  void OnOfferConditionCompleted(int index);
  void Resume();
  void ActivateNextOfferState();
  void WaitForOfferToFinish();
  void ShowNewActivatedOfferPopupAndWaitForOfferToFinish();
  void ShowActiveOfferHudIconAndWaitForOfferToFinish();
  void ShowOfferPopupAndHudButton();
  void SetCooldownStateOnTimerExpire();
  void SetCooldownStateOnBought(const PurchaseInfo& info);
  void HidePopupAndWaitForCooldownToFinish();
  // Counts `hours` from the saved date. Calls `completion` inside this call if they are over.
  void StartTimer(float hours, std::function<void()> completion);
  void OnTimerUpdate(const std::string& text);
  void CancelTimer() { _timerDisposable.Dispose(); }
  void LogNewOfferStart(const InappSpecialOfferConfigData& offer);
  void LogOfferPurchase(const PurchaseInfo& info);

  GameConditionsController* _conditionsController = nullptr;
  const InappSpecialOffersConfig* _config = nullptr;
  InappSpecialOfferProfileData* _profileData = nullptr;
  PanelLoader<InappSpecialOfferPopup>* _popupLoader = nullptr;
  PanelLoader<OldGameScreen>* _gameScreenLoader = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  InappShopPurchaseHandler* _purchaseHandler = nullptr;
  InAppConfig* _inAppConfig = nullptr;
  OfferAnalytics* _analytics = nullptr;
  NoIntersectingScreensTracker* _noIntersectingScreensTracker = nullptr;

  std::set<int> _availableOfferIndexes;
  Subscriptions _lifecycleDisposables;
  Subscription _timerDisposable;
  std::optional<DateTime> _activationTime;  // a purchase overwrites the saved one before it is reported
  bool _isWaitingForEligibleOffer = false;  // the next offer is due, but no condition is met yet
};

}  // namespace Tidewell
