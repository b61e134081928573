#pragma once

namespace Zolt::Core {

// The device's haptic feedback, implemented by a publisher for each platform. All calls must return at once.
struct IHaptics {
  virtual ~IHaptics() = default;
  virtual void Init() = 0;
  // The platform's version number; 0 if it has none.
  virtual int PlatformVersion() const = 0;
  virtual void Vibrate() = 0;
  virtual void VibratePop() = 0;   // short and weak
  virtual void VibratePeek() = 0;  // short and strong
  virtual void VibrateNope() = 0;  // three short pulses
};

}  // namespace Zolt::Core
