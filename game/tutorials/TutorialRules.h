#pragma once
#include <string>
#include <vector>

#include "engine/data/Problem.h"
#include "game/Game.h"

namespace Tidewell {

// The data check of the saved tutorials in these templates: each ends with a save step, and no two share a save id.
// The templates must be valid, and none may contain another.
Problems CheckTutorials(const std::vector<std::string>& templateAddresses);

}  // namespace Tidewell
