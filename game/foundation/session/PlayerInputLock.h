#pragma once
#include "game/Game.h"

namespace Engine {
class Joystick;
}

namespace Tidewell {

// Blocks touches and turns off the joystick for as long as it lives, as during a camera flight.
class PlayerInputLock {
 public:
  // `joystick` may be null.
  explicit PlayerInputLock(Joystick* joystick);

 private:
  Subscription _touches;
  Subscription _joystickSubscription;
};

}  // namespace Tidewell
