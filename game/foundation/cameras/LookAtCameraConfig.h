#pragma once
#include "game/Game.h"

namespace Tidewell {

// The fixed rotation that makes signs, bubbles and markers face the camera.
class LookAtCameraConfig {
 public:
  FIELDS(LookAtCameraConfig);
  const glm::vec3& LookAtCameraRotation() const { return _lookAtCameraRotation; }

 private:
  glm::vec3 _lookAtCameraRotation{50, 0, 0};
};

}  // namespace Tidewell
