#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"

namespace Tidewell {

// Static billboard: takes the configured rotation once at start. Sufficient when the camera never rotates.
class LookAtCameraOnStart : public Component {
 public:
  FIELDS(LookAtCameraOnStart) { FIELD(_config); }
  void Started() override { Owner().SetRotation(_config->Rotation()); }

 private:
  ConfigRef<LookAtCameraConfig> _config;
};

}  // namespace Tidewell
