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

// Which template each farm is made from.
class LevelsConfig {
 public:
  FIELDS(LevelsConfig);
  // Null, with an error in the log, if there is no such farm.
  const LevelModel* GetLevel(int levelNumber) const;
  const LevelModel* LastLevel() const { return _levels.empty() ? nullptr : &_levels.back(); }

 private:
  std::vector<LevelModel> _levels;
};

}  // namespace Tidewell
