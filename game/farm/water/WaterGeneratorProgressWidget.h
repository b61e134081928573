#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Graphic;
class Label;
}  // namespace Engine

namespace Tidewell {

// World-space widget of FarmWaterGenerator: production bar, automation offer and automation countdown.
class WaterGeneratorProgressWidget : public Component {
 public:
  DECLARE_FIELDS(WaterGeneratorProgressWidget);
  void Initialize(float totalAutomationSeconds);

  void SwitchToManualView();
  void SwitchToAutomationView(float automationSeconds, CancellationToken token);
  void ActivateAdBalloon(bool isActive) { _adBalloon->SetActive(isActive); }

  // Fills the bar over `fillTime` seconds. If cancelled, empties it and returns normally.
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
