/*
 * Runs the countdown of the placeholder card. Initialize starts Play, which fills the bar,
 * announces the end through the signal and later hides the window. Closing the card before the bar
 * is full ends Play without the signal, and so without a reward.
 */
#include "framework/services/ads/local/PlaceholderAd.h"

#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"

namespace Zolt::Core {

void PlaceholderAd::DescribeFields(FieldList<PlaceholderAd>& f) {
  f.Base<Panel>();
  FIELD(_seconds).Range(0.1, 60);
  FIELD(_finishedSeconds).Range(0, 10).Tip("how long the card stays after the bar is full");
  FIELD(_bar).Required();
  FIELD(_status).Required();
  FIELD(_rewardedFormat).Tip("{0}: seconds left");
  FIELD(_rewardedFinishedText);
  FIELD(_interstitialFormat).Tip("{0}: seconds left");
  FIELD(_interstitialFinishedText);
}

void PlaceholderAd::Initialize() {
  PlatformWindow::Initialize();
  StartTask(Play());
}

Task<> PlaceholderAd::Play() {
  // With 3 seconds in total and 2.2 elapsed, the bar is at 0.73 and the text shows ceil(0.8) = 1.
  // The loop ends before the count could reach 0.
  for (float elapsed = 0; elapsed < _seconds; elapsed += Time::UnscaledDelta()) {
    _bar->SetValue(elapsed / _seconds);
    _status->SetText(_isRewarded ? _rewardedFormat : _interstitialFormat,
                     static_cast<int>(std::ceil(_seconds - elapsed)));
    co_await NextFrame();
    // Tested right after the wait, before the widgets are touched again.
    if (IsHiddenOrHiding(State())) co_return;
  }
  _bar->SetValue(1);
  _status->SetText(_isRewarded ? _rewardedFinishedText : _interstitialFinishedText);
  // Sent before the final wait, so closing the card during that wait no longer affects the reward.
  _finished.Send();
  co_await Seconds(_finishedSeconds, {}, ClockKind::Unscaled);
  Hide();
}

}  // namespace Zolt::Core
