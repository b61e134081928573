/*
 * Holds the camera settings of the tutorials. The defaults, 10 world units and 1.5 seconds, lie
 * inside the declared ranges.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

struct TutorialConfig {
  FIELDS(TutorialConfig) {
    CONFIG_FIELD(CameraMinFocusDistance)
        .Range(0, 1000)
        .Tip("world units; the camera does not move to a target closer to the player");
    CONFIG_FIELD(CameraFocusTimeSeconds).Range(0, 60);
  }
  float CameraMinFocusDistance = 10;
  float CameraFocusTimeSeconds = 1.5f;
};

}  // namespace Tidewell
