/*
 * Runs interstitials along two paths that share one countdown popup and one payout. An idle timer,
 * updated every frame, asks the service to force an advertisement once the screen has gone
 * untouched for long enough, while ShowInter serves requests from the game. Both paths take their
 * token from the source that StartLogic creates and StopLogic cancels, so stopping also reaches a
 * countdown in progress. The idle path ends by starting its timer again, which keeps it cycling
 * until the logic stops.
 */
#include "game/ads/GameAdsBridge.h"

#include "engine/core/FrameLoop.h"
#include "engine/input/Input.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/core/util/InputUtility.h"
#include "framework/ui/PanelHelper.h"
#include "game/ads/GameAdsConfig.h"
#include "game/ads/IStorePanel.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"

namespace Tidewell {

void GameAdsBridge::Construct(PanelHelper& panelHelper, CurrencyStorage& currencyStorage, GameAdsConfig& gameAdsConfig,
                              AdsInterWithTimerService& adsInterWithTimerService,
                              PanelLoader<InterstitialTimerPopup>& interstitialTimerPopupLoader) {
  _panelHelper = &panelHelper;
  _currencyStorage = &currencyStorage;
  _gameAdsConfig = &gameAdsConfig;
  _adsInterWithTimerService = &adsInterWithTimerService;
  _interstitialTimerPopupLoader = &interstitialTimerPopupLoader;
}

void GameAdsBridge::OnMonthlyCardPurchaseStateChanged(bool isPurchased) {
  if (isPurchased)
    StopLogic();
  else
    StartLogic();
}

// A second call without StopLogic in between would add the panel subscriptions again.
void GameAdsBridge::StartLogic() {
  _adsLogicCts.emplace();
  // Time spent in the store does not count as idle.
  _adsLogicDisposable += _panelHelper->Panels().Added().Subscribe([this](const ItemChange<Panel*>& added) {
    if (!dynamic_cast<IStorePanel*>(added.Item)) return;
    _afkTimerDisposable.Dispose();
    _timer = 0;
  });
  _adsLogicDisposable += _panelHelper->Panels().Removed().Subscribe([this](const ItemChange<Panel*>& removed) {
    if (dynamic_cast<IStorePanel*>(removed.Item)) StartAfkTimer();
  });
  _adsInterWithTimerService->StartLogic();
  StartAfkTimer();
}

void GameAdsBridge::StopLogic() {
  _adsInterWithTimerService->StopLogic();
  _afkTimerDisposable.Dispose();
  _timer = 0;
  _adsLogicDisposable.Clear();
  // The member is emptied before Cancel, so code that the cancellation wakes already finds the
  // logic stopped.
  if (auto running = std::exchange(_adsLogicCts, std::nullopt)) running->Cancel();
}

void GameAdsBridge::StartAfkTimer() {
  _afkTimerDisposable = FrameLoop::Get().EveryUpdate.Subscribe([this] { UpdateAfkTimer(); });
}

// With SecondsWithoutTouch at 30, a touch at 29 seconds starts the count over. At 30 the timer
// unsubscribes itself, so one idle spell launches one attempt and not one per frame.
void GameAdsBridge::UpdateAfkTimer() {
  if (Input::TouchCount() > 0) {
    _timer = 0;
    return;
  }
  _timer += Time::Delta();
  if (_timer < static_cast<float>(_gameAdsConfig->SecondsWithoutTouch)) return;
  _afkTimerDisposable.Dispose();
  ShowAfkInter().Forget();
}

Task<> GameAdsBridge::ShowAfkInter() {
  const CancellationToken token = LogicToken();
  if (token.IsCancelled()) co_return;
  bool wasShown = false;
  if (_adsInterWithTimerService->CanShowInterByForce()) {
    CoreLogger::Log("GameAdsBridge", "Invoke Show afk inter");
    co_await ShowInterstitialTimerPopup();
    wasShown =
        co_await _adsInterWithTimerService->ForceShowInterstitial({AdsOrigins::AFK, AdsOrigins::AFK, 0, 0}, token);
    CoreLogger::Log("GameAdsBridge", std::string("Show afk inter with result = ") + (wasShown ? "True" : "False"));
    // An advertisement that was shown is paid for even if the logic stopped meanwhile. The check
    // after it keeps a stopped bridge from restarting its timer.
    if (wasShown) PayReward();
    if (token.IsCancelled()) co_return;
  }
  // After a failed attempt `_timer` stays at its limit, so the first untouched frame after the
  // one-second wait tries again, while a touch puts it back to zero.
  if (wasShown)
    _timer = 0;
  else
    co_await Seconds(1, token);
  StartAfkTimer();
}

void GameAdsBridge::ShowInter(AdPlacementInfo info) {
  // The popup flag keeps a request from opening a second countdown over a running one.
  if (!_adsLogicCts || !_adsInterWithTimerService->CanShowInterByTry() || _isInterstitialTimerPopupShown) return;
  ShowRequestedInter(std::move(info)).Forget();
}

Task<> GameAdsBridge::ShowRequestedInter(AdPlacementInfo info) {
  CoreLogger::Log("GameAdsBridge", "Invoke Show Interstisial");
  co_await ShowInterstitialTimerPopup();
  if (co_await _adsInterWithTimerService->TryShowInterstitial(std::move(info), LogicToken())) PayReward();
}

Task<> GameAdsBridge::ShowInterstitialTimerPopup() {
  // Restores input and hides the popup on every exit, including cancellation.
  struct Countdown {
    bool& IsShown;
    Subscription Input = InputUtility::DisableUiInput();
    Ref<InterstitialTimerPopup> Popup;
    explicit Countdown(bool& flag) : IsShown(flag) { IsShown = true; }
    ~Countdown() {
      Input.Dispose();
      // Popup is still empty if the coroutine ends before the load finishes.
      if (Popup && Popup->IsAlive()) Popup->Hide();
      IsShown = false;
    }
  } countdown(_isInterstitialTimerPopupShown);

  // Taken before the load: once StopLogic has run, LogicToken() returns a default token that has
  // no tie to the cancelled source.
  const CancellationToken token = LogicToken();
  const float seconds = _gameAdsConfig->DelayToShowTimerBeforeInterstitial;
  countdown.Popup = co_await _interstitialTimerPopupLoader->LoadPanel();
  countdown.Popup->Initialize(seconds, _gameAdsConfig->CrystalsReward);
  co_await countdown.Popup->ShowAsync();
  co_await Seconds(seconds, token);
}

void GameAdsBridge::PayReward() {
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Crystals, _gameAdsConfig->CrystalsReward,
                                MoneyOperationMetaInfoModel("interstitial", "NaN"));
}

}  // namespace Tidewell
