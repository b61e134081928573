#pragma once
#include "engine/platform/GamepadRumble.h"
#include "framework/Framework.h"
#include "framework/services/vibration/IHaptics.h"

namespace Zolt::Core {

// Desktop implementation: plays the patterns on a gamepad. Does nothing without one, or in a headless run.
class GamepadHaptics : public Object, public IHaptics, public IDisposable {
 public:
  void Init() override;
  int PlatformVersion() const override { return 0; }
  void Vibrate() override { Play(0.7f, 0.3f); }
  void VibratePop() override { Play(0.3f, 0.05f); }
  void VibratePeek() override { Play(0.7f, 0.1f); }
  void VibrateNope() override { PlayPulses(3).Forget(); }
  void Dispose() override { _rumble.reset(); }

 private:
  void Play(float strength, float seconds);
  Task<> PlayPulses(int count);

  std::optional<GamepadRumble> _rumble;
};

}  // namespace Zolt::Core
