#include "game/characters/BaseCharacter.h"

#include "game/characters/animation/IMovementAnimationController.h"

namespace Tidewell {

void BaseCharacter::DescribeFields(FieldList<BaseCharacter>& f) {
  FIELD(_speedRotation).Name("speedRotation").Range(0, 10000).Tip("degrees a second");
  FIELD(_speedMovement).Name("speedMovement").Range(0, 100).Tip("units a second");
}

glm::vec3 BaseCharacter::ToVelocity(glm::vec3 input) const {
  const float length = glm::length(input);
  return input * (length > 1 ? _speedMovement / length : _speedMovement);
}

void BaseCharacter::MoveInternal(glm::vec3 input, float deltaTime) {
  _velocity = ToVelocity(input);
  SceneObject& body = Owner();
  const glm::vec3 flat(input.x, 0, input.z);
  if (flat != glm::vec3(0))
    body.SetRotation(RotateTowards(body.Rotation(), LookRotation(flat), _speedRotation * deltaTime));
  body.SetPosition(body.Position() + _velocity * deltaTime);
  MovementAnimationController().SetMoveSpeed(glm::length(_velocity));
}

void BaseCharacter::EndMoveInternal() {
  _rxIsMove = false;
  MovementAnimationController().SetMoveSpeed(0);
  _velocity = glm::vec3(0);
}

Task<> BaseCharacter::RotateToDirection(glm::vec3 rotationDirection, CancellationToken token) {
  constexpr float Same = 0.999999f;
  const glm::quat target = LookRotation(rotationDirection);
  while (!token.IsCancelled() && IsAlive() && glm::dot(Owner().Rotation(), target) <= Same) {
    Owner().SetRotation(RotateTowards(Owner().Rotation(), target, _speedRotation * Time::Delta()));
    co_await NextFrame();
  }
}

}  // namespace Tidewell
