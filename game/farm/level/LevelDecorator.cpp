/*
 * Opens the farm named by the gameplay arguments. Construct picks the template and prepares the
 * factory, but nothing is instantiated until Begin, which creates the level before it spawns the
 * player at the level's own spawn point.
 */
#include "game/farm/level/LevelDecorator.h"

#include <stdexcept>

#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"

namespace Tidewell {

void LevelDecorator::Construct(Container& container, LevelsConfig& levelsConfig, PlayerSpawner& playerSpawner,
                               AnalyticsService& analyticsService, GameAnalyticsProfile& gameAnalyticsProfile,
                               GameplayArguments arguments) {
  // Stays the requested number even if the fallback below picks the last template.
  _levelNumber = arguments.LevelNumber();
  const LevelModel* model = levelsConfig.GetLevel(_levelNumber);
  if (!model) model = levelsConfig.LastLevel();  // same fallback as FarmLevelsConfigProviderService
  if (!model) throw std::runtime_error(Engine::Format("Farm {0} doesn't exist", _levelNumber));
  _levelFactory = container.Create<Level::Factory>(model->Level);
  _playerSpawner = &playerSpawner;
  _analyticsService = &analyticsService;
  _gameAnalyticsProfile = &gameAnalyticsProfile;
}

void LevelDecorator::Begin() {
  _level = _levelFactory->Create();
  _playerSpawner->SpawnPlayer(_level->PlayerCharacterPrefab(), _level->DefaultPlayerSpawnPos().Position(),
                              &_level->Owner());
  // Only a new highest farm is recorded. With 2 stored, opening farm 3 stores 3 and logs the
  // event; opening 3 or 1 afterwards does neither.
  if (_levelNumber <= _gameAnalyticsProfile->LastOpenedLocation) return;
  _gameAnalyticsProfile->LastOpenedLocation = _levelNumber;
  _analyticsService->LogEvent(LocationOpenEvent(std::to_string(_levelNumber)));
}

void LevelDecorator::Dispose() {
  // The weak reference is null if Begin() never ran or the level is already gone.
  if (_level) _level->Dispose();
}

}  // namespace Tidewell
