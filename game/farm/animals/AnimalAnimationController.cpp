/*
 * Passes the eating flag to the animator, and does nothing without one.
 */
#include "game/farm/animals/AnimalAnimationController.h"

#include "engine/motion/Animator.h"

namespace Tidewell {

void AnimalAnimationController::SetEating(bool isEating) {
  if (_animator) _animator->SetBool(_eatingAnimParamHash, isEating);
}

}  // namespace Tidewell
