#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"

namespace Zolt::Core {

enum class VibrationType { Default = 0, Pop = 1, Peek = 2, Nope = 3 };
ENUM_NAMES(VibrationType, Default, Pop, Peek, Nope)

// Lets the phone tremble. Desktops don't: there it only keeps count, for whoever wants to know.
class VibrationService : public Service {
 public:
  void Construct(CommonProfile& profile) { _commonProfile = &profile; }
  void Vibrate(VibrationType type);
  int Count() const { return _count; }

 private:
  CommonProfile* _commonProfile = nullptr;
  int _count = 0;
};

}  // namespace Zolt::Core
