#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class Label;
class Slider;
}  // namespace Engine

namespace Tidewell {

class InGameTimer;

// The countdown before an interstitial, with the crystal reward for watching it.
class InterstitialTimerPopup : public Popup {
 public:
  using Super = Popup;
  DECLARE_FIELDS(InterstitialTimerPopup);
  void Construct(InGameTimer& inGameTimer) { _inGameTimer = &inGameTimer; }
  // Call before showing. `timerDuration` is in seconds.
  void Initialize(float timerDuration, int crystalsReward);

 protected:
  using Popup::Initialize;
  void DeInitialize() override;

 private:
  void OnTimerSecondTick(float timeLeft);

  Link<Label> _timerLabel;
  std::string _timerLabelFormat = "{0:0}";
  Link<Slider> _timeSlider;
  Link<Label> _crystalsRewardLabel;
  std::string _crystalsRewardLabelFormat = "+{0}";
  InGameTimer* _inGameTimer = nullptr;
  float _totalTimerDuration = 0;
  Subscription _countdown;
};

}  // namespace Tidewell
