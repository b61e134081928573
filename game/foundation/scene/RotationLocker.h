#pragma once
#include "game/Game.h"

namespace Tidewell {

// Keeps its object's world rotation fixed, however its parents turn.
class RotationLocker : public Component {
 public:
  FIELDS(RotationLocker) { FIELD(_lockedRotation).Tip("Euler angles in degrees"); }
  void LateUpdate() { Owner().SetRotation(_lockedRotation); }

 private:
  glm::quat _lockedRotation{1, 0, 0, 0};
};

}  // namespace Tidewell
