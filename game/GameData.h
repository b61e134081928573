#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

// Reads everything that ships below assets/ as the game would, and tells what is wrong with it: data, settings, scenes and
// templates.
Engine::Problems CheckGameData();

}  // namespace Tidewell
