/*
 * Turns the input axes into movement, animation and facing each frame, and offers its object to
 * scripts while it exists.
 */
#include "engine/demo/JoystickWalker.h"

#include "engine/host/Script.h"
#include "engine/input/Input.h"

namespace Engine {

// Registers as the player for the script command `walk`.
void JoystickWalker::Created() {
  ScriptHooks::Get().Player = [this] { return &Owner(); };
}

// The hook captured `this`, so it must not outlive the component.
void JoystickWalker::Destroyed() { ScriptHooks::Get().Player = nullptr; }

void JoystickWalker::Update() {
  // Limits the turn to 12 degrees in a frame of 1/60 second.
  constexpr float DegreesPerSecond = 720;
  const glm::vec3 way(Input::Axis("Horizontal"), 0, Input::Axis("Vertical"));
  const bool isWalking = glm::length(way) > 0.01f;
  _body->SimpleMove(way * _speed);
  _animator->SetFloat("moveSpeed", isWalking ? 1.0f : -1.0f);
  if (isWalking)
    Owner().SetRotation(RotateTowards(Owner().Rotation(), LookRotation(way), DegreesPerSecond * Time::Delta()));
}

}  // namespace Engine
