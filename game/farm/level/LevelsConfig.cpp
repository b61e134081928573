/*
 * Finds a farm's template by comparing level numbers one by one, so the first of two equal numbers
 * wins.
 */
#include "game/farm/level/LevelsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const LevelModel* LevelsConfig::GetLevel(int levelNumber) const {
  for (const LevelModel& level : Levels)
    if (level.LevelNumber == levelNumber) return &level;
  CoreLogger::LogError("LevelsConfig", Engine::Format("Level {0} not found", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
