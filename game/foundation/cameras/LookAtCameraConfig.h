#pragma once
#include "game/Game.h"

namespace Tidewell {

// The fixed rotation that makes signs, bubbles and markers face the camera.
struct LookAtCameraConfig {
  FIELDS(LookAtCameraConfig) { CONFIG_FIELD(LookAtCameraRotation).Tip("degrees around x, y and z"); }
  glm::quat Rotation() const { return glm::quat(glm::radians(LookAtCameraRotation)); }
  glm::vec3 LookAtCameraRotation{50, 0, 0};
};

}  // namespace Tidewell
