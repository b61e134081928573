#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Zolt::Core {
enum class AdsResult;
class AdsService;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
struct DailyRewardSeriesElementInAppProfileData;
struct DailyRewardSeriesInAppProfileData;
struct DailyRewardSeriesInappShopConfig;
struct DailyRewardSeriesItemConfigModel;
class InappShopProfile;
class InGameTimer;
struct MaxPurchaseZonePriceService;

// One step of the daily reward series. Its wait ends at a saved deadline, so it continues after a restart.
class DailyRewardSeriesElement {
 public:
  enum class State { NotActive = 0, WaitTime = 1, Free = 2, CollectedReward = 3 };
  struct Reward {
    ConsumableCurrencyTypes Type;
    int Amount;
  };

  DailyRewardSeriesElement(InGameTimer& timer, const DailyRewardSeriesItemConfigModel& config,
                           DailyRewardSeriesElementInAppProfileData& profileData);

  const DailyRewardSeriesItemConfigModel& ConfigElement() const { return *_configElement; }
  const Property<State>& RxState() const { return _rxState; }
  // The rest of the wait as text.
  const Property<std::string>& RxTimerUpdate() const { return _rxTimerUpdate; }
  // Money follows SetupMaxSoftAreaPrice until it is collected.
  Reward GetCurrencyReward() const;
  void SetupMaxSoftAreaPrice(int maxSoftAreaPrice) { _maxSoftAreaPrice = maxSoftAreaPrice; }

  // Opens the step, or starts or resumes its wait.
  void Activate();
  void SkipWaitTime();
  void MarkRewardCollected(int rewardCollected);
  void ResetState() { Enter(State::NotActive); }
  void Dispose() { _timerToOpenFreeRewardDisposer.Dispose(); }

 private:
  void MarkWaitTimer();
  void MarkOpenFreeReward() { Enter(State::Free); }
  // Also stops the wait.
  void Enter(State state);

  InGameTimer* _timer;
  const DailyRewardSeriesItemConfigModel* _configElement;
  DailyRewardSeriesElementInAppProfileData* _profileData;
  Property<State> _rxState{State::NotActive};
  Property<std::string> _rxTimerUpdate;
  int _maxSoftAreaPrice = 0;
  Subscription _timerToOpenFreeRewardDisposer;
};

// Four free rewards a day, collected in order; a step may have a wait, which crystals or an advertisement skip. The
// series starts over at server midnight in play, and at start-up once 24 hours have passed. It never requests a save.
class DailyRewardSeriesInAppController : public Object, public IInitializable, public IDisposable {
 public:
  static constexpr int ElementCount = 4;

  void Construct(CurrencyStorage& currencyStorage, MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
                 DailyRewardSeriesInappShopConfig& config, InappShopProfile& profile, AdsService& adsService,
                 InGameTimer& timer);
  void Initialize() override;
  void Dispose() override;

  const std::vector<std::unique_ptr<DailyRewardSeriesElement>>& AllElements() const { return _elements; }
  const Property<bool>& RxHasFreeElement() const { return _rxHasFreeElement; }
  const Property<std::string>& RxTimerToStartNextDayUpdate() const { return _rxTimerToStartNextDayUpdate; }
  bool IsAllElementsCollected() const;
  // Null once all are collected.
  DailyRewardSeriesElement* GetCurrentActiveElement() const;
  // The active step if it is waiting, else null.
  DailyRewardSeriesElement* GetWaitingElement() const;

  // Call before showing or collecting: a Money step is worth 0 until then.
  void UpdateRewardValue();
  // Grants the active step, whatever its state, and activates the next.
  void CollectReward();
  void TrySkipTimeByHardCurrency() { SkipTimeByHardCurrency().Forget(); }
  // None if no step is waiting.
  Task<AdsResult> SkipTimeByAdsAsync();

 private:
  Task<> SkipTimeByHardCurrency();
  void ActivateCurrentElement();
  void ResetSeriesRewardsInNewDay();
  void RecreateTimerOnResetRewardSeries();
  void OnStartNextDay();

  InGameTimer* _timer = nullptr;
  AdsService* _adsService = nullptr;
  DailyRewardSeriesInAppProfileData* _profileData = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  const MaxPurchaseZonePriceService* _maxPurchaseZonePriceService = nullptr;

  std::vector<std::unique_ptr<DailyRewardSeriesElement>> _elements;
  Property<bool> _rxHasFreeElement;
  Property<std::string> _rxTimerToStartNextDayUpdate;
  Subscriptions _elementStates;
  Subscription _waiterResetRewardedSeriesDisposer;
};

}  // namespace Tidewell
