#pragma once

namespace Tidewell {

// Drives a character's walk animation.
struct IMovementAnimationController {
  virtual ~IMovementAnimationController() = default;
  // In units a second; 0 means standing.
  virtual void SetMoveSpeed(float currentSpeed) = 0;
};

}  // namespace Tidewell
