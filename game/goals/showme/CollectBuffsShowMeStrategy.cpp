/*
 * Points the camera at the active buff spawn point nearest to the player. CanShowShowMe tells
 * whether there is a point at all, and ShowAsync picks one and leaves the flight, effect and hold
 * to the facade. The condition data plays no part in the choice.
 */
#include "game/goals/showme/CollectBuffsShowMeStrategy.h"

#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"

namespace Tidewell {

void CollectBuffsShowMeStrategy::Construct(GoalsShowMeConfig& config, BuffsManager& buffsManager,
                                           ILazyPlayerInstanceProvider& playerProvider,
                                           HighlightObjectShowMeFacade& facade) {
  _config = &config.CollectBuffsShowMeConfig;
  _durationHoldFollowCameras = config.DurationHoldFollowCameras();
  _buffsManager = &buffsManager;
  _playerProvider = &playerProvider;
  _facade = &facade;
}

// True only for this moment: ShowAsync asks for the points again.
bool CollectBuffsShowMeStrategy::CanShowShowMe() { return !_buffsManager->GetActiveBuffSpawnPoints().empty(); }

Task<> CollectBuffsShowMeStrategy::ShowAsync(CancellationToken token) {
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  if (!player) co_return;
  std::vector<SceneObject*> points;
  for (const BuffSpawnPoint* point : _buffsManager->GetActiveBuffSpawnPoints()) points.push_back(&point->Owner());
  // If the last point has gone since CanShowShowMe, FindNearest returns null and the task ends
  // without moving the camera.
  if (SceneObject* target = HighlightObjectShowMeFacade::FindNearest(points, player->CurrentPosition()))
    co_await _facade->ShowCameraWithVfx(target, _config->CollectBuffsHighlightVfxTemplate(), _config->CameraDistance(),
                                        _durationHoldFollowCameras, token);
}

}  // namespace Tidewell
