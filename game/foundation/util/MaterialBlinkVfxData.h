/*
 * Holds the settings of one blink effect and describes them as config fields.
 */
#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Colours and timing for MaterialBlinkVfxController.
struct MaterialBlinkVfxData {
  FIELDS(MaterialBlinkVfxData) {
    CONFIG_FIELD(StartColor);
    CONFIG_FIELD(EndColor);
    CONFIG_FIELD(SingleBlinkTime).Range(0.05, 60).Tip("seconds, there and back");
    CONFIG_FIELD(BlinkEase);
  }
  Color StartColor;
  Color EndColor;
  // A full cycle, so the default gives 0.5 seconds per direction.
  float SingleBlinkTime = 1;
  Ease BlinkEase = Ease::Linear;
};

}  // namespace Tidewell
