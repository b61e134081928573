#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

class FarmLevelsConfig;
class LevelsConfig;

// What the files of a farm have to agree on, beyond what each record sees for itself: a farm that breaks one of these
// rules can't be finished, or stands still somewhere.
Engine::Problems CheckFarms(const FarmLevelsConfig& farms, const LevelsConfig& levels);

}  // namespace Tidewell
