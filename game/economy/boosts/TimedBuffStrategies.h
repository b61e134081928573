/*
 * Declares the timed boosts: a shared base that owns the saved start, the timer and the HUD
 * countdown, and two concrete boosts that differ in popup, pickup sound and player visuals. The
 * base calls down through ChangeVfxVisualState when an effect starts and ends, so a new timed
 * boost needs no timing code of its own.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/economy/boosts/BaseBuffStrategy.h"
#include "game/economy/boosts/BuffPopups.h"

namespace Tidewell {

struct IGameHud;
struct ILazyPlayerInstanceProvider;
struct ILevelProgress;
class PlayerCharacter;

// A boost whose effect lasts DurationSeconds, with a countdown on the HUD. The start is saved in the level progress, so
// the effect continues by the corrected clock after a restart and on the next level.
class TimedBuffStrategy : public BaseBuffStrategy {
 public:
  using Super = BaseBuffStrategy;
  using BaseBuffStrategy::BaseBuffStrategy;
  // Must run before an effect is resumed or collected, because the methods use these three
  // pointers unchecked.
  void Construct(ILazyPlayerInstanceProvider& playerProvider, ILevelProgress& progress, IGameHud& hud);

 protected:
  // Called with true when the effect starts or resumes and with false when it expires, and only
  // while a player exists.
  virtual void ChangeVfxVisualState(PlayerCharacter& player, bool isActive) const = 0;

  // Returns true if the effect is running again, with the state already Collected; false if
  // nothing was saved or it has run out.
  bool TryResumeSavedEffect() override;
  void OnBuffCollected() override;
  int EffectSeconds() const override;

 private:
  // Takes the seconds still to run, which after a resume are fewer than the configured duration.
  void ActivateBuff(int seconds);
  void OnBuffTimerValueChanged(const std::string& timeLeft);
  void OnBuffActiveStateExpired();
  void ShowVfx(bool isActive) const;

  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  ILevelProgress* _progress = nullptr;
  IGameHud* _hud = nullptr;
  // Carries the remaining time as text to the HUD, one message per timer tick.
  Subject<std::string> _rxTimer;
  // True between StartBuffTimer and EndBuffTimer, so that the two calls stay paired.
  bool _isCountdownShown = false;
};

class SpeedBuffStrategy : public TimedBuffStrategy {
 public:
  using Super = TimedBuffStrategy;
  using Factory = BuffStrategyFactory<SpeedBuffStrategy, BuffType::Speed>;
  using TimedBuffStrategy::TimedBuffStrategy;
  // Hides the base's Construct, which has to run as well, since it sets the player provider, the
  // progress and the HUD.
  void Construct(PanelLoader<SpeedBuffPopup>& popupLoader) { _popupLoader = &popupLoader; }

 protected:
  Task<Ref<BaseBuffPopup>> LoadPopup() override;
  UiSounds PickupSound() const override { return UiSounds::SpeedBuffPickupSound; }
  void ChangeVfxVisualState(PlayerCharacter& player, bool isActive) const override;

 private:
  PanelLoader<SpeedBuffPopup>* _popupLoader = nullptr;
};

class CapacityBuffStrategy : public TimedBuffStrategy {
 public:
  using Super = TimedBuffStrategy;
  using Factory = BuffStrategyFactory<CapacityBuffStrategy, BuffType::Capacity>;
  using TimedBuffStrategy::TimedBuffStrategy;
  void Construct(PanelLoader<CapacityBuffPopup>& popupLoader) { _popupLoader = &popupLoader; }

 protected:
  Task<Ref<BaseBuffPopup>> LoadPopup() override;
  UiSounds PickupSound() const override { return UiSounds::CapacityBuffPickupSound; }
  void ChangeVfxVisualState(PlayerCharacter& player, bool isActive) const override;

 private:
  PanelLoader<CapacityBuffPopup>* _popupLoader = nullptr;
};

}  // namespace Tidewell
