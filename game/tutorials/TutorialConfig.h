#pragma once
#include "game/Game.h"

namespace Tidewell {

class TutorialConfig {
 public:
  FIELDS(TutorialConfig);
  float CameraMinFocusDistance() const { return _cameraMinFocusDistance; }
  float CameraFocusTimeSeconds() const { return _cameraFocusTimeSeconds; }

 private:
  float _cameraMinFocusDistance = 10;
  float _cameraFocusTimeSeconds = 1.5f;
};

}  // namespace Tidewell
