#pragma once
#include "game/Game.h"

namespace Tidewell {

// Publishes whether a tutorial is playing, without a dependency on the tutorials. TutorialsIterator writes it.
class TutorialPlayStateProxy : public Object {
 public:
  Property<bool> IsTutorialPlaying;
};

}  // namespace Tidewell
