#pragma once
#include "game/Game.h"
#include "game/foundation/bridges/VibrationBridge.h"

namespace Tidewell {

// Vibrates with an authored placement when InvokeVibration() is called.
class VibrationInvoker : public Component {
 public:
  FIELDS(VibrationInvoker) { FIELD(_placement); }
  void Construct(VibrationBridge& vibrationBridge) { _vibrationBridge = &vibrationBridge; }
  void InvokeVibration() { _vibrationBridge->PerformVibration(_placement); }

 private:
  VibrationPlacement _placement = VibrationPlacement::None;
  VibrationBridge* _vibrationBridge = nullptr;
};

}  // namespace Tidewell
