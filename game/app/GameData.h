#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

// Validates all shipped data, settings, scenes and templates under assets/ and returns the problems. A data file's type
// is taken from the installer that lists it, or from the field that references it.
Engine::Problems CheckGameData();

}  // namespace Tidewell
