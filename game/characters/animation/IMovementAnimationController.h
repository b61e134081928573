#pragma once

namespace Tidewell {

// Shows a character's walk.
struct IMovementAnimationController {
  virtual ~IMovementAnimationController() = default;
  // In units a second; 0 stands.
  virtual void SetMoveSpeed(float currentSpeed) = 0;
};

}  // namespace Tidewell
