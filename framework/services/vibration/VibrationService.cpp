/*
 * Initialises the injected IHaptics and maps each VibrationType to one of its calls; a null
 * pointer turns both into no-ops.
 */
#include "framework/services/vibration/VibrationService.h"

namespace Zolt::Core {

void VibrationService::Construct(CommonProfile& profile, IHaptics* haptics) {
  _commonProfile = &profile;
  _haptics = haptics;
}

Task<> VibrationService::InitializeAsync() {
  if (!_haptics) co_return;
  _haptics->Init();
  // With GamepadHaptics the logged version is 0.
  Log(Format("Device android version detected: {0}", _haptics->PlatformVersion()));
}

void VibrationService::Vibrate(VibrationType type) {
  // The setting is read on each call, so a change applies from the next vibration.
  if (!_haptics || _commonProfile->Vibration.Get() == VibrationState::Disabled) return;
  switch (type) {
    case VibrationType::Default: return _haptics->Vibrate();
    case VibrationType::Pop: return _haptics->VibratePop();
    case VibrationType::Peek: return _haptics->VibratePeek();
    case VibrationType::Nope: return _haptics->VibrateNope();
  }
}

}  // namespace Zolt::Core
