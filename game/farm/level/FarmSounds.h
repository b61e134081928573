#pragma once
#include "engine/core/EnumNames.h"

namespace Tidewell {

// Sounds of work on the farm.
enum class FarmSounds { Sow = 0, Splash = 1, Pluck = 2, Pump = 3 };
ENUM_NAMES(FarmSounds, Sow, Splash, Pluck, Pump)

}  // namespace Tidewell
