#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Graphic;
class Label;
}  // namespace Engine

namespace Tidewell {

// Over the well: how far the next bucket is, and the offer to let it pump by itself for a while.
class WaterGeneratorProgressWidget : public Component {
 public:
  FIELDS(WaterGeneratorProgressWidget);
  void Initialize(float totalAutomationSeconds);

  void SwitchToManualView();
  void SwitchToAutomationView(float automationSeconds, CancellationToken token);
  void ActivateAdBalloon(bool isActive) { _adBalloon->SetActive(isActive); }

  // Until the time is full. Cancelling empties the bar and ends it.
  Task<> FillProgressAsync(float fillTime, CancellationToken token, float elapsedTime = 0);
  void FillProgress(float progress);
  float CurrentProgress() const { return _currentProgress; }

  const Signal& RxAutomateButtonClicked() const;

 private:
  Task<> CountDown(float seconds, CancellationToken token);

  Link<SceneObject> _adBalloon;
  Link<Button> _automateButton;
  Link<Label> _automationTimerText;
  Link<Label> _totalAutomationTimeText;
  Link<Graphic> _productionBar;
  float _currentProgress = 0;
};

}  // namespace Tidewell
