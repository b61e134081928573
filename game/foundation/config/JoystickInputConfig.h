#pragma once
#include "game/Game.h"

namespace Tidewell {

// Names of the two input axes that the joystick writes and player movement reads.
struct JoystickInputConfig {
  FIELDS(JoystickInputConfig) {
    CONFIG_FIELD(HorizontalAxisKey).Name("horizontalAxisKey").Required();
    CONFIG_FIELD(VerticalAxisKey).Name("verticalAxisKey").Required();
  }
  std::string HorizontalAxisKey;
  std::string VerticalAxisKey;
};

}  // namespace Tidewell
