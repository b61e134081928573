/*
 * Switches input off in the constructor and leaves switching it on again to the two subscriptions
 * the lock holds.
 */
#include "game/foundation/session/PlayerInputLock.h"

#include "engine/ui/widgets/Joystick.h"
#include "framework/core/util/InputUtility.h"

namespace Tidewell {

PlayerInputLock::PlayerInputLock(Joystick* joystick) : _touches(InputUtility::DisableEventSystem()) {
  if (!joystick) return;
  joystick->SetTracking(false);
  // Holds the joystick weakly, because it may be destroyed before the lock is.
  _joystickSubscription = Subscription([stick = Weak(joystick)] {
    if (stick) stick->SetTracking(true);
  });
}

}  // namespace Tidewell
