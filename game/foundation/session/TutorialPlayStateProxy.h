#pragma once
#include "game/Game.h"

namespace Tidewell {

// Publishes whether a tutorial is playing, without a dependency on the tutorials.
class TutorialPlayStateProxy : public Object {
 public:
  Property<bool> IsTutorialPlaying;  // written by TutorialsIterator
  // True while the player is outside the area of the playing LinearTutorial, or chooses a shop in
  // WaitBuiltShopTutorialStep. The tutorial's message and screen arrow are hidden meanwhile, and it does not delay
  // offers.
  Property<bool> IsTutorialSuspended;
  // True while the tutorial lets the player touch only what it points at. Written by TutorialScreen.
  Property<bool> AreTouchesLimited;
};

}  // namespace Tidewell
