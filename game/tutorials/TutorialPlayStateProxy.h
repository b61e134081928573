#pragma once
#include "game/Game.h"

namespace Tidewell {

// Publishes whether a tutorial is running, without a dependency on the tutorials.
// STAND-IN: no tutorial sets it.
class TutorialPlayStateProxy : public Object {
 public:
  Property<bool> IsTutorialPlaying;
};

}  // namespace Tidewell
