/*
 * Keeps the cooldown of a free item as a saved start time and raises a can-collect flag when it
 * ends. Starting to track works out what is left of the saved cooldown, while a collection saves a
 * new start. Both paths lead to the same countdown, whose end calls the virtual OnCooldownOver,
 * where the loot box adds its own reset.
 */
#include "game/store/shop/FreeItemTrackers.h"

#include "framework/core/network/InternetTime.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {

void FreeItemAccessibilityTracker::StartNewTimer() {
  *_startTime = InternetTime::UtcNow();
  StartTimer(static_cast<float>(_cooldownSeconds));
}

bool FreeItemAccessibilityTracker::ResumeCooldown() {
  // A saved time later than now would make the elapsed time negative and the wait longer than the
  // cooldown.
  InternetTime::ClampToNow(*_startTime);
  // With a cooldown of 3600 and 1000 seconds elapsed, 2600 are left.
  const double left = _cooldownSeconds - InternetTime::TimeSince(*_startTime).TotalSeconds();
  if (left > 0)
    StartTimer(static_cast<float>(left));
  else
    OnCooldownOver();
  return left > 0;
}

void FreeItemAccessibilityTracker::StartTimer(float secondsLeft) {
  _timerDisposable = _timer->StartTimer(
      secondsLeft, [this] { OnCooldownOver(); }, [this](const std::string& text) { _onTimerUpdated.Send(text); });
}

FreeCrystalsAccessibilityTracker::FreeCrystalsAccessibilityTracker(const FreeCrystalsModel& configModel,
                                                                   InappShopProfile& profile, InGameTimer& timer)
    : FreeItemAccessibilityTracker(configModel.CooldownSeconds, profile.FreeCrystalsLastCollectTime, timer) {}

void FreeCrystalsAccessibilityTracker::StartNewTimer() {
  FreeItemAccessibilityTracker::StartNewTimer();
  // The base call leaves the flag alone, so the gift is closed here.
  _rxIsCanCollect = false;
}

FreeLootBoxAccessibilityTracker::FreeLootBoxAccessibilityTracker(const LootBoxForAdsModel& configModel,
                                                                 Property<DateTime>& lastOpenTime,
                                                                 Property<int>& dailyOpenedCount, InGameTimer& timer)
    : FreeItemAccessibilityTracker(configModel.CooldownSeconds, lastOpenTime, timer),
      _config(&configModel),
      _dailyOpenedCount(&dailyOpenedCount) {}

void FreeLootBoxAccessibilityTracker::StartTracking(const Property<bool>& rxIsActive) {
  _conditionDisposable = WhenTrue(rxIsActive, [this] {
    // On false, OnCooldownOver has already reset the count and raised the flag; only a running
    // window depends on the boxes left.
    if (ResumeCooldown()) _rxIsCanCollect = _config->GetLeftAmount(*_dailyOpenedCount) > 0;
  });
}

void FreeLootBoxAccessibilityTracker::OnCooldownOver() {
  *_dailyOpenedCount = 0;
  // Raised after the count is zero, so that observers of the flag see the full list.
  FreeItemAccessibilityTracker::OnCooldownOver();
}

void FreeLootBoxAccessibilityTracker::Dispose() {
  FreeItemAccessibilityTracker::Dispose();
  _conditionDisposable.Dispose();
}

}  // namespace Tidewell
