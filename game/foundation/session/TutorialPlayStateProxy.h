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
  // Where its arrow or ring is, while one is shown. Written by TutorialTargetShower.
  std::optional<glm::vec3> MarkedPlace;
  // While a tutorial's step allows only one product in the player's hands, its id; empty if it wants them empty. Written
  // by LinearTutorial.
  std::optional<std::string> OnlyProductInHands;
};

}  // namespace Tidewell
