#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"
#include "game/farm/level/Level.h"
#include "game/foundation/session/GameModules.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class GameAnalyticsProfile;
struct LevelsConfig;
class PlayerSpawner;

// Creates the Level when the gameplay module begins, spawns the player, and disposes the Level with the module.
class LevelDecorator : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(Container& container, LevelsConfig& levelsConfig, PlayerSpawner& playerSpawner,
                 AnalyticsService& analyticsService, GameAnalyticsProfile& gameAnalyticsProfile,
                 GameplayArguments arguments);
  void Begin() override;
  void Dispose() override;

  int LevelNumber() const { return _levelNumber; }
  // Null before Begin().
  Level* CurrentLevel() const { return _level.Get(); }

 private:
  int _levelNumber = 0;
  Ref<Level::Factory> _levelFactory;
  PlayerSpawner* _playerSpawner = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  GameAnalyticsProfile* _gameAnalyticsProfile = nullptr;
  Weak<Level> _level;
};

}  // namespace Tidewell
