#pragma once
#include "game/foundation/bridges/VibrationInvoker.h"

namespace Tidewell {

// Vibrates on every click of the Button on the same object.
class ButtonVibrationInvoker : public VibrationInvoker {
 public:
  using Super = VibrationInvoker;
  FIELDS(ButtonVibrationInvoker) { f.Base<VibrationInvoker>(); }
  void Created() override;

 private:
  Subscription _clicks;
};

}  // namespace Tidewell
