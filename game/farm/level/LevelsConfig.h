#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/farm/level/Level.h"

namespace Tidewell {

struct LevelModel {
  FIELDS(LevelModel);
  int LevelNumber = 0;
  TemplateRef<Tidewell::Level> Level;
};

// Maps level numbers to farm templates.
class LevelsConfig {
 public:
  FIELDS(LevelsConfig);
  // Logs an error and returns null for an unknown level number.
  const LevelModel* GetLevel(int levelNumber) const;
  const std::vector<LevelModel>& Levels() const { return _levels; }
  const LevelModel* LastLevel() const { return _levels.empty() ? nullptr : &_levels.back(); }

 private:
  std::vector<LevelModel> _levels;
};

}  // namespace Tidewell
