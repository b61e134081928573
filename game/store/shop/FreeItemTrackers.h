#pragma once
#include "game/Game.h"

namespace Tidewell {

struct FreeCrystalsModel;
class InappShopProfile;
class InGameTimer;
struct LootBoxForAdsModel;

// Tells whether a free item of the store can be taken now, and counts down to its return. The saved time is read when
// tracking starts; from then on the countdown runs on game time.
class FreeItemAccessibilityTracker {
 public:
  virtual ~FreeItemAccessibilityTracker() = default;

  // The time left as text, every frame while the countdown runs.
  const Subject<std::string>& OnTimerUpdated() const { return _onTimerUpdated; }
  const Property<bool>& RxIsCanCollect() const { return _rxIsCanCollect; }
  // Saves the present time as the start of a cooldown, and starts the countdown.
  virtual void StartNewTimer();
  virtual void Dispose() { _timerDisposable.Dispose(); }

 protected:
  FreeItemAccessibilityTracker(int cooldownSeconds, Property<DateTime>& startTime, InGameTimer& timer)
      : _cooldownSeconds(cooldownSeconds), _startTime(&startTime), _timer(&timer) {}

  // Counts down the rest of the saved cooldown. Returns false, after OnCooldownOver, if nothing is left of it.
  bool ResumeCooldown();
  virtual void OnCooldownOver() { _rxIsCanCollect = true; }

  Property<bool> _rxIsCanCollect;

 private:
  void StartTimer(float secondsLeft);

  int _cooldownSeconds;
  Property<DateTime>* _startTime;
  InGameTimer* _timer;
  Subscription _timerDisposable;
  Subject<std::string> _onTimerUpdated;
};

// The gift of crystals, which returns a fixed time after each collection.
class FreeCrystalsAccessibilityTracker : public FreeItemAccessibilityTracker {
 public:
  FreeCrystalsAccessibilityTracker(const FreeCrystalsModel& configModel, InappShopProfile& profile, InGameTimer& timer);
  void StartTracking() { ResumeCooldown(); }
  void StartNewTimer() override;
};

// A loot box for advertisements. A window begins with its first box; its end makes the whole list available again.
class FreeLootBoxAccessibilityTracker : public FreeItemAccessibilityTracker {
 public:
  FreeLootBoxAccessibilityTracker(const LootBoxForAdsModel& configModel, Property<DateTime>& lastOpenTime,
                                  Property<int>& dailyOpenedCount, InGameTimer& timer);
  // Nothing can be collected until `rxIsActive` is true.
  void StartTracking(const Property<bool>& rxIsActive);
  void OnLootBoxCollected(bool isNextFreeBoxExist) { _rxIsCanCollect = isNextFreeBoxExist; }
  void Dispose() override;

 private:
  void OnCooldownOver() override;

  const LootBoxForAdsModel* _config;
  Property<int>* _dailyOpenedCount;
  Subscription _conditionDisposable;
};

}  // namespace Tidewell
