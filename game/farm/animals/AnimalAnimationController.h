/*
 * Adds eating to the movement animations of a character. Starting and stopping set the same
 * animator flag.
 */
#pragma once
#include "game/characters/animation/SimpleMovementAnimationController.h"

namespace Tidewell {

class AnimalAnimationController : public SimpleMovementAnimationController {
 public:
  FIELDS(AnimalAnimationController) {
    f.Base<SimpleMovementAnimationController>();
    // Goes by another name in the data than in the code, so both have to be kept apart when
    // renaming.
    FIELD(_eatingAnimParamHash).Name("_eatingAnimParam");
  }
  void StartEatingAnimation() { SetEating(true); }
  void StopEatingAnimation() { SetEating(false); }

 private:
  void SetEating(bool isEating);

  AnimatorName _eatingAnimParamHash = "isEating";
};

}  // namespace Tidewell
