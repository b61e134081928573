#pragma once
#include "engine/data/Problem.h"
#include "game/Game.h"

namespace Tidewell {

struct CommonManagersUpgradesConfig;
struct MallLevelsConfig;
struct MallsConfig;

// The data check of the malls: the rules that span several files, without which a mall cannot be finished. The files
// and templates themselves must be valid.
Problems CheckMalls(const MallsConfig& malls, const MallLevelsConfig& levels,
                    const CommonManagersUpgradesConfig& managers);

}  // namespace Tidewell
