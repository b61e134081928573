#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/vibration/IHaptics.h"

namespace Zolt::Core {

enum class VibrationType { Default = 0, Pop = 1, Peek = 2, Nope = 3 };
ENUM_NAMES(VibrationType, Default, Pop, Peek, Nope)

// Plays haptic patterns, unless the player has switched vibration off or the container has no IHaptics.
class VibrationService : public Service {
 public:
  void Construct(CommonProfile& profile, IHaptics* haptics);
  void Vibrate(VibrationType type);

 protected:
  Task<> InitializeAsync() override;

 private:
  CommonProfile* _commonProfile = nullptr;
  IHaptics* _haptics = nullptr;
};

}  // namespace Zolt::Core
