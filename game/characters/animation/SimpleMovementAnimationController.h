#pragma once
#include "game/characters/animation/AnimatorName.h"
#include "game/characters/animation/IMovementAnimationController.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Movement animation for characters without interaction animations: sets one speed parameter.
class SimpleMovementAnimationController : public Component, public IMovementAnimationController {
 public:
  DECLARE_FIELDS(SimpleMovementAnimationController);
  void SetMoveSpeed(float speed) override;

 protected:
  Link<Animator> _animator;

 private:
  float _movementAnimationReferenceSpeed = 2.5f;
  AnimatorName _movementSpeedAnimParam = "speed";
};

}  // namespace Tidewell
