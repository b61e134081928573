#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Moves its object along a figure of eight while it is active, like a thumb on the joystick.
class JoystickHintAnimation : public Component {
 public:
  FIELDS(JoystickHintAnimation) {
    FIELD(_reach).Tip("canvas units from the centre");
    FIELD(_seconds).Range(0.1, 60).Tip("duration of one figure");
  }
  void Enabled() override;
  void Disabled() override { _motion.Kill(); }

 private:
  glm::vec2 _reach{110, 55};
  float _seconds = 2.4f;
  Tween _motion;
};

}  // namespace Tidewell
