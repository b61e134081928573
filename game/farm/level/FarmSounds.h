#pragma once
#include "engine/core/EnumNames.h"

namespace Tidewell {

// What the player's work on the field sounds like.
enum class FarmSounds { Sow = 0, Splash = 1, Pluck = 2, Pump = 3 };
ENUM_NAMES(FarmSounds, Sow, Splash, Pluck, Pump)

}  // namespace Tidewell
