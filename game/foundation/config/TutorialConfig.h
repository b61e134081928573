/*
 * Holds the tutorial's camera focus settings, which callers can only read through the getters.
 * Unless authored otherwise, the distance is 10 ground units and focusing takes 1.5 seconds.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

class TutorialConfig {
 public:
  FIELDS(TutorialConfig) {
    FIELD(_cameraMinFocusDistance)
        .Range(0, 1000)
        .Tip("units on the ground; the camera stays when the player is closer");
    FIELD(_cameraFocusTimeSeconds).Range(0, 60);
  }
  float CameraMinFocusDistance() const { return _cameraMinFocusDistance; }
  float CameraFocusTimeSeconds() const { return _cameraFocusTimeSeconds; }

 private:
  float _cameraMinFocusDistance = 10;
  float _cameraFocusTimeSeconds = 1.5f;
};

}  // namespace Tidewell
