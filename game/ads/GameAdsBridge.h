#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/services/ads/AdsService.h"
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

// The game's one way to interstitial advertisements: a short warning, the advertisement, crystals for having seen it.
// An idle player gets one, too. Nothing of this happens before somebody says that the monthly card isn't bought; until
// then every call does nothing.
class GameAdsBridge : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(PanelHelper& panelHelper, CurrencyStorage& currencyStorage, GameAdsConfig& gameAdsConfig,
                 AdsInterWithTimerService& adsInterWithTimerService,
                 PanelLoader<InterstitialTimerPopup>& interstitialTimerPopupLoader);

  // After something worth an interruption. Returns at once.
  void ShowInter(AdPlacementInfo info);
  // To be called with alternating values.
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
