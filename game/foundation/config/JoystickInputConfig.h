#pragma once
#include "game/Game.h"

namespace Tidewell {

// Names of the two input axes that the joystick writes and player movement reads.
class JoystickInputConfig {
 public:
  FIELDS(JoystickInputConfig);
  const std::string& HorizontalAxisKey() const { return _horizontalAxisKey; }
  const std::string& VerticalAxisKey() const { return _verticalAxisKey; }

 private:
  std::string _horizontalAxisKey;
  std::string _verticalAxisKey;
};

}  // namespace Tidewell
