/*
 * Shows the time left and the reward while GameAdsBridge waits to start the advertisement. The
 * popup only displays the countdown; the bridge does its own waiting and hides it.
 */
#include "game/ads/InterstitialTimerPopup.h"

#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/Slider.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

void InterstitialTimerPopup::DescribeFields(FieldList<InterstitialTimerPopup>& f) {
  f.Base<Panel>();
  FIELD(_timerLabel).Required();
  FIELD(_timerLabelFormat);
  FIELD(_timeSlider).Required();
  FIELD(_crystalsRewardLabel).Required();
  FIELD(_crystalsRewardLabelFormat);
}

void InterstitialTimerPopup::Initialize(float timerDuration, int crystalsReward) {
  _totalTimerDuration = timerDuration;
  _crystalsRewardLabel->SetText(_crystalsRewardLabelFormat, crystalsReward);
  _timeSlider->SetRange(0, timerDuration);
  // Fills the label and slider at once, without waiting for the first tick. It needs the total
  // duration and slider range set above.
  OnTimerSecondTick(timerDuration);
  _countdown = _inGameTimer->StartTimer(timerDuration, nullptr, [this](float left) { OnTimerSecondTick(left); });
}

void InterstitialTimerPopup::DeInitialize() {
  Popup::DeInitialize();
  // Stops ticks from reaching a popup that is no longer in use.
  _countdown.Dispose();
}

void InterstitialTimerPopup::OnTimerSecondTick(float timeLeft) {
  _timerLabel->SetText(_timerLabelFormat, timeLeft);
  // The slider fills as time runs out: with 2 of 5 seconds left it stands at 3.
  _timeSlider->SetValue(_totalTimerDuration - timeLeft);
}

}  // namespace Tidewell
