#pragma once
#include "game/Game.h"

namespace Tidewell {

// Publishes whether a tutorial is playing, without a dependency on the tutorials.
class TutorialPlayStateProxy : public Object {
 public:
  Property<bool> IsTutorialPlaying;  // written by TutorialsIterator
};

}  // namespace Tidewell
