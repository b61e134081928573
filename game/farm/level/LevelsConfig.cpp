#include "game/farm/level/LevelsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void LevelModel::DescribeFields(FieldList<LevelModel>& f) {
  FIELD(LevelNumber).Name("_levelNumber").Range(1, 1e6).Required();
  FIELD(Level).Name("_level").Required();
}

void LevelsConfig::DescribeFields(FieldList<LevelsConfig>& f) { FIELD(_levels).Required(); }

const LevelModel* LevelsConfig::GetLevel(int levelNumber) const {
  for (const LevelModel& level : _levels)
    if (level.LevelNumber == levelNumber) return &level;
  CoreLogger::LogError("LevelsConfig", Engine::Format("Level {0} not found", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
