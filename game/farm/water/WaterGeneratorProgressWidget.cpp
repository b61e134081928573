/*
 * Shows the state of a water generator: a production bar, an offer to automate it and a countdown
 * while automation runs. Initialize has to come first, since it hides the offer, empties the bar
 * and sets the total time. After that the owner switches between the manual and the automation
 * view and drives the bar.
 */
#include "game/farm/water/WaterGeneratorProgressWidget.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/util/TimerFormatter.h"
#include "game/ui/bubbles/FillOverTime.h"

namespace Tidewell {

// These five links are marked Required because the methods use them without a null check.
void WaterGeneratorProgressWidget::DescribeFields(FieldList<WaterGeneratorProgressWidget>& f) {
  FIELD(_adBalloon).Required().Tip("the automation offer; contains the button");
  FIELD(_automateButton).Required();
  FIELD(_automationTimerText).Required();
  FIELD(_totalAutomationTimeText).Required();
  FIELD(_productionBar).Required();
}

void WaterGeneratorProgressWidget::Initialize(float totalAutomationSeconds) {
  ActivateAdBalloon(false);
  SwitchToManualView();
  _totalAutomationTimeText->SetText(TimerFormatter::MakeTimerText(totalAutomationSeconds));
}

// The widget does nothing on a click by itself; whoever subscribes has to switch the view.
const Signal& WaterGeneratorProgressWidget::RxAutomateButtonClicked() const { return _automateButton->Clicked(); }

// This hides the countdown label but does not stop a running CountDown; that is up to the token
// given to SwitchToAutomationView.
void WaterGeneratorProgressWidget::SwitchToManualView() {
  FillProgress(0);
  _automationTimerText->Owner().SetActive(false);
}

void WaterGeneratorProgressWidget::SwitchToAutomationView(float automationSeconds, CancellationToken token) {
  _automationTimerText->Owner().SetActive(true);
  StartTask(CountDown(automationSeconds, std::move(token)));
}

// Writes the text before it waits, so the first value shows at once and zero is shown before the
// end. From 2.5 it shows 2.5, 1.5, 0.5 and 0, which takes three waits of a second; from 0 it ends
// without waiting.
Task<> WaterGeneratorProgressWidget::CountDown(float seconds, CancellationToken token) {
  for (;; seconds = std::max(seconds - 1, 0.0f)) {
    _automationTimerText->SetText(TimerFormatter::MakeTimerText(seconds));
    if (seconds <= 0) co_return;
    co_await Seconds(1, token);
  }
}

Task<> WaterGeneratorProgressWidget::FillProgressAsync(float fillTime, CancellationToken token, float elapsedTime) {
  return FillOverTime(
      Ref<Component>(this), fillTime, [this](float progress) { FillProgress(progress); }, std::move(token),
      elapsedTime);
}

// The async fill also goes through here, which keeps CurrentProgress equal to what the bar shows.
void WaterGeneratorProgressWidget::FillProgress(float progress) {
  _currentProgress = progress;
  _productionBar->SetFillAmount(progress);
}

}  // namespace Tidewell
