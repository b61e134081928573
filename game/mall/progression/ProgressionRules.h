#pragma once
#include "engine/data/Problem.h"
#include "game/Game.h"

namespace Tidewell {

struct PlayerExpLevelsConfig;
struct PlayerExpRewardViewsConfig;
struct PlayerSkinsConfig;

// The data check of level rewards and skins: every skin can be had in one way, and every reward can be shown.
Problems CheckProgression(const PlayerExpLevelsConfig& levels, const PlayerSkinsConfig& skins,
                          const PlayerExpRewardViewsConfig& views);

}  // namespace Tidewell
