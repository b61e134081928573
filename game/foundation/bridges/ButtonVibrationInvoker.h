#pragma once
#include "game/foundation/bridges/VibrationInvoker.h"

namespace Tidewell {

// At every click of the button beside it.
class ButtonVibrationInvoker : public VibrationInvoker {
 public:
  using Super = VibrationInvoker;
  FIELDS(ButtonVibrationInvoker) { f.Base<VibrationInvoker>(); }
  void Created() override;

 private:
  Subscription _clicks;
};

}  // namespace Tidewell
