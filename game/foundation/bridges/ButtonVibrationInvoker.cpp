/*
 * Subscribes to the Button's clicks on creation; an object without a Button simply never vibrates.
 */
#include "game/foundation/bridges/ButtonVibrationInvoker.h"

#include "engine/ui/widgets/Button.h"

namespace Tidewell {

void ButtonVibrationInvoker::Created() {
  if (auto* button = Owner().Get<Button>()) _clicks = button->Clicked().Subscribe([this] { InvokeVibration(); });
}

}  // namespace Tidewell
