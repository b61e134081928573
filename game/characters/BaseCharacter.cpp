#include "game/characters/BaseCharacter.h"

#include "engine/world/UncachedPosition.h"
#include "game/characters/animation/IMovementAnimationController.h"

namespace Tidewell {
namespace {

// Whether `rotation` is upright and looks along the horizontal `direction`, to a few hundredths of a degree. On a
// straight path that is nearly always so, and this test is much cheaper than turning.
bool Faces(glm::quat rotation, glm::vec3 direction) {
  if (rotation.x != 0 || rotation.z != 0) return false;
  const glm::vec2 forward(2 * rotation.w * rotation.y, 1 - 2 * rotation.y * rotation.y);
  const float along = forward.x * direction.x + forward.y * direction.z;
  return std::abs(forward.x * direction.z - forward.y * direction.x) < 5e-4f * along;
}

}  // namespace

glm::vec3 BaseCharacter::ToVelocity(glm::vec3 input) const {
  const float length = glm::length(input);
  return input * (length > 1 ? _speedMovement / length : _speedMovement);
}

void BaseCharacter::MoveInternal(glm::vec3 input, float deltaTime) {
  constexpr float SameSpeed = 1e-4f;
  const float speedBefore = glm::length(_velocity);
  _velocity = ToVelocity(input);
  SceneObject& body = Owner();
  const glm::vec3 flat(input.x, 0, input.z);
  body.SetPosition(UncachedPosition(body) + _velocity * deltaTime);
  const glm::quat rotation = body.Rotation();
  if (flat != glm::vec3(0) && !Faces(rotation, flat))
    body.SetRotation(RotateTowards(rotation, LookRotation(flat), _speedRotation * deltaTime));
  // SetMoveSpeed reads the controller and the animator: several cache misses a character if called in every frame.
  const float speed = glm::length(_velocity);
  if (std::abs(speed - speedBefore) > SameSpeed) MovementAnimationController().SetMoveSpeed(speed);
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
