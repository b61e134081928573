#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

// Reads everything that ships below assets/ as the game would, and tells what is wrong with it: data, settings, scenes
// and templates. A file of data is known by the installer that offers it, or by the field that names it.
Engine::Problems CheckGameData();

}  // namespace Tidewell
