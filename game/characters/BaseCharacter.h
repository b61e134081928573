#pragma once
#include "game/characters/movement/ICharacterMover.h"

namespace Tidewell {

struct IMovementAnimationController;

// Somebody who walks. A mover steers it; the character itself knows how quickly it goes and turns.
class BaseCharacter : public Component, public ICharacterMover {
 public:
  FIELDS(BaseCharacter);
  virtual IMovementAnimationController& MovementAnimationController() const = 0;
  // Whoever made the character begins and ends its life.
  virtual void Initialize() {}
  virtual void Dispose() {}

  void StartMove() override { _rxIsMove = true; }
  void Move(glm::vec3 input, float deltaTime) override { MoveInternal(input, deltaTime); }
  void EndMove() override { EndMoveInternal(); }

  // Turns on the spot. Also ends, without an error, when the token is cancelled.
  Task<> RotateToDirection(glm::vec3 rotationDirection, CancellationToken token);

  float SpeedMovement() const { return _speedMovement; }
  void SetMoveSpeed(float speed) { _speedMovement = speed; }
  const Property<bool>& RxIsMove() const { return _rxIsMove; }
  glm::vec3 CurrentPosition() const { return Owner().Position(); }
  glm::vec3 Velocity() const { return _velocity; }

 protected:
  virtual void MoveInternal(glm::vec3 input, float deltaTime);
  virtual void EndMoveInternal();
  // No faster than the character can walk.
  glm::vec3 ToVelocity(glm::vec3 input) const;

  float _speedRotation = 720;
  float _speedMovement = 3;
  glm::vec3 _velocity{0};

 private:
  Property<bool> _rxIsMove;
};

}  // namespace Tidewell
