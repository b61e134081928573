/*
 * Numbers the sounds of farm work and files them all under AudioType::Sound through an attribute
 * built from the enum's name table.
 */
#pragma once
#include "framework/services/audio/AudioKeys.h"
#include "game/Game.h"

namespace Tidewell {

// Sounds of work on the farm.
enum class FarmSounds {
  Sow = 0,
  Splash = 1,
  Pluck = 2,
  Pump = 3,
  Cluck = 4,
  Moo = 5,
  Baa = 6,
  Sweep = 7,
  Sparkle = 8,
  DeskBell = 9,
  Rustle = 10,
  Dig = 11,
  Chop = 12,
  Squeeze = 13,
  Kiln = 14,
  Saw = 15,
  Grind = 16,
  ProductReady = 17
};
// Repeats the enumerators, so a sound added above has to be added here too.
ENUM_NAMES(FarmSounds, Sow, Splash, Pluck, Pump, Cluck, Moo, Baa, Sweep, Sparkle, DeskBell, Rustle, Dig, Chop, Squeeze,
           Kiln, Saw, Grind, ProductReady)
inline const AudioCategoryContainerAttribute FarmSoundsCategory{EnumTableOf(FarmSounds{}), AudioType::Sound};

}  // namespace Tidewell
