#pragma once
#include "engine/motion/Animator.h"
#include "engine/physics/CharacterController.h"

namespace Engine {

// Walks where the joystick points.
class JoystickWalker : public Component {
 public:
  FIELDS(JoystickWalker);
  void Created() override;
  void Update();
  void Destroyed() override;

 private:
  Link<CharacterController> _body;
  Link<Animator> _animator;
  float _speed = 4.5f;
};

}  // namespace Engine
