#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

// Everything that is wrong with the authored files: scenes, templates, configuration. A file of configuration is known by
// the installer that offers it, or by the field that names it.
Engine::Problems CheckGameData();

}  // namespace Tidewell
