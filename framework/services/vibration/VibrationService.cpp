#include "framework/services/vibration/VibrationService.h"

namespace Zolt::Core {

void VibrationService::Vibrate(VibrationType type) {
  const bool isKnown = type >= VibrationType::Default && type <= VibrationType::Nope;
  if (_commonProfile->Vibration.Get() == VibrationState::Disabled || !isKnown) return;
  ++_count;
}

}  // namespace Zolt::Core
