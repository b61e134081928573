#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

struct FarmLevelsConfig;
struct LevelsConfig;

// Checks consistency between each farm's configuration files and its template. A farm that breaks one of these rules
// cannot be finished or stalls. Rules within a single record are checked when it is deserialized.
Engine::Problems CheckFarms(const FarmLevelsConfig& farms, const LevelsConfig& levels);

}  // namespace Tidewell
