#pragma once
#include "game/Game.h"
#include "game/characters/animation/AnimatorName.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Drives the Animator of a cashier figure.
class CashierAnimationController : public Component {
 public:
  DECLARE_FIELDS(CashierAnimationController);

  // Plays the interaction clip once, at the speed that makes it last that long. Does nothing for a time of 0 or less.
  void PlayFixedTimeInteraction(float interactionTimeSeconds);
  // Loops until stopped.
  void PlayNonFixedTimeInteraction();
  void StopNonFixedTimeInteraction();

 private:
  Link<Animator> _animator;
  AnimatorName _interactionClipSpeedModifierAnimParam = "serveSpeed";
  AnimatorName _interactionTriggerAnimParam = "serve";
  AnimatorName _nonFixedTimeInteractionBoolAnimParam = "isWorking";
  float _interactionClipReferenceTimeSeconds = 1;
};

}  // namespace Tidewell
