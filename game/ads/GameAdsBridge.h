#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/services/ads/AdsInterWithTimerService.h"
#include "game/Game.h"

namespace Zolt::Core {
class PanelHelper;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class GameAdsConfig;
class InterstitialTimerPopup;

// The game's entry point for interstitial advertisements: shows a countdown, then the advertisement, then pays
// crystals. Also shows one to an idle player. Inactive until `OnMonthlyCardPurchaseStateChanged(false)` is called.
class GameAdsBridge : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(PanelHelper& panelHelper, CurrencyStorage& currencyStorage, GameAdsConfig& gameAdsConfig,
                 AdsInterWithTimerService& adsInterWithTimerService,
                 PanelLoader<InterstitialTimerPopup>& interstitialTimerPopupLoader);

  // Requests an interstitial after a notable action. Returns at once; ignored if none is allowed now.
  void ShowInter(AdPlacementInfo info);
  // Stops (true) or starts (false) the logic. Calls must alternate.
  void OnMonthlyCardPurchaseStateChanged(bool isPurchased);

  void Begin() override {}
  void Dispose() override { StopLogic(); }

 private:
  void StartLogic();
  void StopLogic();
  void StartAfkTimer();
  void UpdateAfkTimer();
  Task<> ShowAfkInter();
  Task<> ShowRequestedInter(AdPlacementInfo info);
  Task<> ShowInterstitialTimerPopup();
  void PayReward();
  CancellationToken LogicToken() const { return _adsLogicCts ? _adsLogicCts->Token() : CancellationToken(); }

  PanelHelper* _panelHelper = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameAdsConfig* _gameAdsConfig = nullptr;
  AdsInterWithTimerService* _adsInterWithTimerService = nullptr;
  PanelLoader<InterstitialTimerPopup>* _interstitialTimerPopupLoader = nullptr;

  Subscriptions _adsLogicDisposable;
  std::optional<CancellationSource> _adsLogicCts;
  Subscription _afkTimerDisposable;
  float _timer = 0;
  bool _isInterstitialTimerPopupShown = false;
};

}  // namespace Tidewell
