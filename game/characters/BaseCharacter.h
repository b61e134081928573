#pragma once
#include "game/Game.h"

namespace Tidewell {

struct IMovementAnimationController;

// The movement commands that a mover sends to a character.
struct ICharacterMover {
  virtual ~ICharacterMover() = default;
  virtual void StartMove() = 0;
  // Moves for one frame. `input` is a direction whose length, clamped to 1, scales the speed.
  virtual void Move(glm::vec3 input, float deltaTime) = 0;
  virtual void EndMove() = 0;
};

// Base class of everything that walks. A mover supplies the direction; the character holds speed and turn rate.
class BaseCharacter : public Component, public ICharacterMover {
 public:
  FIELDS(BaseCharacter) {
    FIELD(_speedRotation).Name("speedRotation").Range(0, 10000).Tip("degrees a second");
    FIELD(_speedMovement).Name("speedMovement").Range(0, 100).Tip("units a second");
  }
  virtual IMovementAnimationController& MovementAnimationController() const = 0;
  // Called by the factory or spawner that created the character.
  virtual void Initialize() {}
  virtual void Dispose() {}

  void StartMove() override { _rxIsMove = true; }
  void Move(glm::vec3 input, float deltaTime) override { MoveInternal(input, deltaTime); }
  void EndMove() override { EndMoveInternal(); }

  // Rotates in place. Returns normally when the token is cancelled or the character is destroyed.
  Task<> RotateToDirection(glm::vec3 rotationDirection, CancellationToken token);

  float SpeedMovement() const { return _speedMovement; }
  void SetMoveSpeed(float speed) { _speedMovement = speed; }
  const Property<bool>& RxIsMove() const { return _rxIsMove; }
  glm::vec3 CurrentPosition() const { return Owner().Position(); }
  glm::vec3 Velocity() const { return _velocity; }

 protected:
  virtual void MoveInternal(glm::vec3 input, float deltaTime);
  virtual void EndMoveInternal();
  // Scales `input` by the movement speed; its length is clamped to 1.
  glm::vec3 ToVelocity(glm::vec3 input) const;

  float _speedRotation = 720;
  float _speedMovement = 3;
  glm::vec3 _velocity{0};

 private:
  Property<bool> _rxIsMove;
};

}  // namespace Tidewell
