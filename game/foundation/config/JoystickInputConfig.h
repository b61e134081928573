#pragma once
#include "game/Game.h"

namespace Tidewell {

// The joystick's two axes, by the names under which the player's walk asks for them.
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
