#pragma once
#include "game/economy/boosts/BaseBuffPopup.h"
#include "game/economy/boosts/IBuffStrategy.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;

// The lifecycle that all boost types share: unlock condition, cooldown, pickup, offer popup. A subclass supplies the
// popup and the effect. Timers count game time, and only one runs at a time.
class BaseBuffStrategy : public Object, public IBuffStrategy {
 public:
  BaseBuffStrategy(const ConcreteBuffConfigModel& config, BuffView& view, InGameTimer& timer,
                   const IGetBuffSpawnPointStrategy& getSpawnPointStrategy);
  void Construct(AudioService& audioService, GameConditionsController& conditionsController,
                 CurrencyStorage& currencyStorage, AnalyticsService& analyticsService, CommonProfile& commonProfile);

  BuffType Type() const override;
  BuffSpawnPoint* CurrentSpawnPoint() const override { return _currentSpawnPoint.Get(); }
  const Property<BuffLifecycleState>& State() const override { return _state; }
  void Initialize() override;
  // Stops the timer and ignores the result of an open offer. The view and the spawn point stay as they are.
  void Dispose() override;

 protected:
  // Resumes an effect saved by an earlier session and returns true, if there is one.
  virtual bool TryResumeSavedEffect() { return false; }
  // Asked when a pickup is due. While it is false, another cooldown starts in place of the pickup.
  virtual bool HasSomethingToOffer() const { return true; }
  // Loads the popup and gives it the data specific to the type. Null if it cannot be loaded.
  virtual Task<Ref<BaseBuffPopup>> LoadPopup() = 0;
  // Applies an accepted offer. The timer is stopped and the view hidden. Must set the state to Collected, release the
  // spawn point and eventually call StartCooldown.
  virtual void OnBuffCollected() = 0;
  virtual UiSounds PickupSound() const = 0;
  // The duration reported to analytics.
  virtual int EffectSeconds() const { return 0; }

  void StartCooldown();
  void ReleaseSpawnPoint();

  const ConcreteBuffConfigModel& _config;
  const Ref<BuffView> _view;
  InGameTimer& _timer;
  CurrencyStorage* _currencyStorage = nullptr;
  Subscription _timerDisposable;
  Property<BuffLifecycleState> _state{BuffLifecycleState::None};

 private:
  void SpawnBuff();
  void OnWaitingStateExpired();
  // Entries during an open offer are ignored; two offers would both receive the popup's result.
  Task<> OnBuffTriggered();
  void Accept(BuffActivationPopupResult result);

  const IGetBuffSpawnPointStrategy& _getSpawnPointStrategy;
  AudioService* _audioService = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  Subscription _conditionDisposable;
  Weak<BuffSpawnPoint> _currentSpawnPoint;
  bool _isOfferOpen = false;
  bool _isDisposed = false;
};

}  // namespace Tidewell
