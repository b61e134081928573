#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lets everybody know whether a tutorial runs, without knowing the tutorials. There are none yet.
class TutorialPlayStateProxy : public Object {
 public:
  Property<bool> IsTutorialPlaying;
};

}  // namespace Tidewell
