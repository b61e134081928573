#pragma once
#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Game.h"

namespace Tidewell {

// Moves its object along a figure of eight while it is active, like a thumb on the joystick. The hint is invisible
// while input is blocked, as during a camera flight.
class JoystickHintAnimation : public Component {
 public:
  FIELDS(JoystickHintAnimation) {
    FIELD(_hint).Tip("the whole hint");
    FIELD(_reach).Tip("canvas units from the centre");
    FIELD(_seconds).Range(0.1, 60).Tip("duration of one figure");
  }
  void Enabled() override;
  void Update();
  void Disabled() override { _motion.Kill(); }

 private:
  Link<CanvasGroup> _hint{".."};
  glm::vec2 _reach{110, 55};
  float _seconds = 2.4f;
  Tween _motion;
};

}  // namespace Tidewell
