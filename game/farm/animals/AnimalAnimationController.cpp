#include "game/farm/animals/AnimalAnimationController.h"

#include "engine/motion/Animator.h"

namespace Tidewell {

void AnimalAnimationController::DescribeFields(FieldList<AnimalAnimationController>& f) {
  f.Base<SimpleMovementAnimationController>();
  FIELD(_eatingAnimParamHash).Name("_eatingAnimParam");
}

void AnimalAnimationController::SetEating(bool isEating) {
  if (_animator) _animator->SetBool(_eatingAnimParamHash, isEating);
}

}  // namespace Tidewell
