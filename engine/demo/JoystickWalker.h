/*
 * Declares a walker that drives a character controller and an animator from the joystick; its
 * creation and destruction set and clear a shared script hook.
 */
#pragma once
#include "engine/motion/Animator.h"
#include "engine/physics/CharacterController.h"

namespace Engine {

// Walks where the joystick points.
class JoystickWalker : public Component {
 public:
  FIELDS(JoystickWalker) {
    FIELD(_body).Required();
    FIELD(_animator).Required().Tip("its graph has a parameter \"moveSpeed\", below 0 for standing");
    FIELD(_speed).Range(0, 100).Tip("units a second");
  }
  void Created() override;
  void Update();
  void Destroyed() override;

 private:
  Link<CharacterController> _body;
  Link<Animator> _animator;
  // Multiplies the joystick's vector, so a deflection of 0.5 walks at 2.25.
  float _speed = 4.5f;
};

}  // namespace Engine
