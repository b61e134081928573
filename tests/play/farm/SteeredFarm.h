#pragma once
#include "tests/play/Steering.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {

// A PlayedFarm that the test steers itself, by joystick and taps, in place of the Farmer. It is open once constructed.
class SteeredFarm : public PlayedFarm, public Steering {
 public:
  // `beforeStart` runs before the first frame, when loaded configuration can still be replaced.
  explicit SteeredFarm(const LaunchOptions& options, const std::function<void()>& beforeStart = {})
      : PlayedFarm(options), Steering(Host) {
    if (beforeStart) beforeStart();
    Open();
  }
  // Saves, as when the player closes the game.
  ~SteeredFarm() { Host.GetApplication().SetFocus(false); }
};

}  // namespace Tidewell
