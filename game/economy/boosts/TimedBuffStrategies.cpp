/*
 * Runs boosts that last for a while on the player. A collected boost saves its start time and a
 * resumed one computes what is left of it; both then go through ActivateBuff, which starts the
 * timer. Its ticks feed the HUD countdown, and its end clears the saved start, the visuals and the
 * countdown before the cooldown begins.
 */
#include "game/economy/boosts/TimedBuffStrategies.h"

#include "engine/core/Rounding.h"
#include "framework/core/network/InternetTime.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/IGameHud.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

void TimedBuffStrategy::Construct(ILazyPlayerInstanceProvider& playerProvider, ILevelProgress& progress,
                                  IGameHud& hud) {
  _lazyPlayerInstanceProvider = &playerProvider;
  _progress = &progress;
  _hud = &hud;
}

int TimedBuffStrategy::EffectSeconds() const { return _config.DurationSeconds; }

bool TimedBuffStrategy::TryResumeSavedEffect() {
  DateTime* start = _progress->GetBuffTimers().Find(Type());
  if (!start) return false;
  // A start later than now would leave more than the full duration remaining.
  InternetTime::ClampToNow(*start);
  const double remaining = _config.DurationSeconds - InternetTime::TimeSince(*start).TotalSeconds();
  // With a duration of 60 and 45.5 seconds gone, 14.5 remain and the timer runs for 14. After 70
  // seconds the result is -10, so the saved start is removed and nothing resumes.
  if (remaining < 0) {
    _progress->GetBuffTimers().Remove(Type());
    return false;
  }
  ActivateBuff(Round::Truncate(remaining));
  return true;
}

void TimedBuffStrategy::OnBuffCollected() {
  // Only a fresh pickup writes the start. A resumed effect keeps the old one, otherwise every
  // restart would extend it.
  _progress->GetBuffTimers().Set(Type(), InternetTime::UtcNow());
  ActivateBuff(_config.DurationSeconds);
}

void TimedBuffStrategy::ActivateBuff(int seconds) {
  ShowVfx(true);
  _state = BuffLifecycleState::Collected;
  ReleaseSpawnPoint();
  _timerDisposable = _timer.StartTimer(
      static_cast<float>(seconds), [this] { OnBuffActiveStateExpired(); },
      [this](const std::string& timeLeft) { OnBuffTimerValueChanged(timeLeft); });
}

void TimedBuffStrategy::OnBuffTimerValueChanged(const std::string& timeLeft) {
  // Checked here, so that waiting for the HUD ends with the effect.
  if (!_isCountdownShown && _hud->IsShowing()) {
    _isCountdownShown = true;
    // The HUD is given the stream before this tick's text is sent, so it need not wait for the
    // next tick.
    _hud->StartBuffTimer(Type(), _rxTimer);
  }
  _rxTimer.Send(timeLeft);
}

void TimedBuffStrategy::OnBuffActiveStateExpired() {
  _state = BuffLifecycleState::ExpiredOnPlayer;
  _progress->GetBuffTimers().Remove(Type());
  ShowVfx(false);
  // The HUD may never have shown during the effect, so the countdown is ended only if it was
  // started. Clearing the flag lets the next pickup start it again.
  if (std::exchange(_isCountdownShown, false)) _hud->EndBuffTimer(Type());
  StartCooldown();
}

void TimedBuffStrategy::ShowVfx(bool isActive) const {
  // Without a player only the visuals are skipped; the state and the timer carry on.
  if (PlayerCharacter* player = _lazyPlayerInstanceProvider->PlayerInstance()) ChangeVfxVisualState(*player, isActive);
}

Task<Ref<BaseBuffPopup>> SpeedBuffStrategy::LoadPopup() { co_return co_await _popupLoader->LoadPanel(); }

void SpeedBuffStrategy::ChangeVfxVisualState(PlayerCharacter& player, bool isActive) const {
  player.ChangeSpeedVfxVisualState(isActive);
}

Task<Ref<BaseBuffPopup>> CapacityBuffStrategy::LoadPopup() { co_return co_await _popupLoader->LoadPanel(); }

void CapacityBuffStrategy::ChangeVfxVisualState(PlayerCharacter& player, bool isActive) const {
  player.ChangeCapacityVfxVisualState(isActive);
}

}  // namespace Tidewell
