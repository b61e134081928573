#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"

namespace Tidewell {

// Is turned towards the camera once, and stays so. Enough where the camera never turns.
class LookAtCameraOnStart : public Component {
 public:
  FIELDS(LookAtCameraOnStart);
  void Started() override { Owner().SetRotation(glm::quat(glm::radians(_config->LookAtCameraRotation()))); }

 private:
  ConfigRef<LookAtCameraConfig> _config;
};

}  // namespace Tidewell
