#pragma once
#include "engine/ui/widgets/Joystick.h"
#include "game/Game.h"
#include "game/foundation/config/JoystickInputConfig.h"

namespace Tidewell {

// Binds the joystick to the axes named in JoystickInputConfig.
class SetupJoystickInputByConfig : public Component {
 public:
  FIELDS(SetupJoystickInputByConfig) { FIELD(_joystick).Required(); }
  void Construct(JoystickInputConfig& config) { _joystick->SetAxes(config.HorizontalAxisKey, config.VerticalAxisKey); }

 private:
  Link<Joystick> _joystick;
};

}  // namespace Tidewell
