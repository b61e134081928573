#pragma once
#include "framework/core/app/ModuleToken.h"
#include "game/Game.h"

// Arguments, results and tokens of the game's two modules. Finishing a token ends its module.
namespace Tidewell {

enum class GameplayResult { None = 0, GoToMap = 1, GoToNextFarm = 2 };
ENUM_NAMES(GameplayResult, None, GoToMap, GoToNextFarm)

class GameplayToken : public ModuleTokenOf<GameplayResult> {
 public:
  using ModuleResult = GameplayResult;
};

enum class MapResult { None = 0, GoToMall = 1 };  // GoToMall returns to the farm
ENUM_NAMES(MapResult, None, GoToMall)

class MapToken : public ModuleTokenOf<MapResult> {
 public:
  using ModuleResult = MapResult;
};

// Farms are numbered from 1.
class GameplayArguments {
 public:
  explicit GameplayArguments(int levelNumber) : _levelNumber(levelNumber) {}
  int LevelNumber() const { return _levelNumber; }

 private:
  int _levelNumber;
};

class MapArguments {
 public:
  explicit MapArguments(int levelNumber) : _mallLevelNumber(levelNumber) {}
  int MallLevelNumber() const { return _mallLevelNumber; }

 private:
  int _mallLevelNumber;
};

}  // namespace Tidewell
