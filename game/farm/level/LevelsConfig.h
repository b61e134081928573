#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/farm/level/Level.h"

namespace Tidewell {

struct LevelModel {
  FIELDS(LevelModel) {
    CONFIG_FIELD(LevelNumber).Range(1, 1e6).Required();
    CONFIG_FIELD(Level).Required();
  }
  int LevelNumber = 0;
  TemplateRef<Tidewell::Level> Level;
};

// Maps level numbers to farm templates.
struct LevelsConfig {
  FIELDS(LevelsConfig) { CONFIG_FIELD(Levels).Required(); }
  std::vector<LevelModel> Levels;

  // Logs an error and returns null for an unknown level number.
  const LevelModel* GetLevel(int levelNumber) const;
  const LevelModel* LastLevel() const { return Levels.empty() ? nullptr : &Levels.back(); }
};

}  // namespace Tidewell
