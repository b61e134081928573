#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Engine {
class Button;
class CanvasGroup;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

// On/off toggle with a sliding handle.
class SettingsSwitch : public Component {
 public:
  DECLARE_FIELDS(SettingsSwitch);
  // Call when the popup is shown and hidden.
  void Initialize(bool isOn);
  void DeInitialize() { _clicks.Dispose(); }
  // Emits the new state after each click.
  const Subject<bool>& RxClicked() const { return _rxClicked; }

 private:
  void OnClicked();
  void PlaySwitchAnim(bool isOn);
  void ShowSlide(float slide);

  Link<Button> _switchButton;
  Link<CanvasGroup> _onBackground;
  Link<RectTransform> _handle;
  glm::vec2 _handleOffPosition{0};
  glm::vec2 _handleOnPosition{0};
  float _slideDuration = 0.15f;
  bool _isOn = false;
  float _slide = 0;  // 0 is off, 1 is on
  Tween _animation;
  Subscription _clicks;
  Subject<bool> _rxClicked;
};

}  // namespace Tidewell
