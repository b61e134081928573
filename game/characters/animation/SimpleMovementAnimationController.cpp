/*
 * Turns a movement speed into an animator parameter relative to a reference speed. Without an
 * animator the call does nothing.
 */
#include "game/characters/animation/SimpleMovementAnimationController.h"

#include "engine/motion/Animator.h"

namespace Tidewell {

void SimpleMovementAnimationController::DescribeFields(FieldList<SimpleMovementAnimationController>& f) {
  FIELD(_animator);
  FIELD(_movementAnimationReferenceSpeed).Range(0.01, 100).Tip("units a second at which the parameter is 1");
  FIELD(_movementSpeedAnimParam);
}

void SimpleMovementAnimationController::SetMoveSpeed(float speed) {
  // At the default reference of 2.5, a speed of 5 sets the parameter to 2.
  if (_animator) _animator->SetFloat(_movementSpeedAnimParam, speed / _movementAnimationReferenceSpeed);
}

}  // namespace Tidewell
