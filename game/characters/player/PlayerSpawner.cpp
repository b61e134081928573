#include "game/characters/player/PlayerSpawner.h"

#include "engine/core/FrameLoop.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/player/PlayerCharacterStateReturnProduct.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/saves/ILevelProgress.h"

namespace Tidewell {

void PlayerSpawner::Construct(Container& container, ILevelProgress& levelProgress,
                              ICamerasSpecification& camerasSpecification) {
  _container = &container;
  _levelProgress = &levelProgress;
  _cameraController = &camerasSpecification.CameraController();
}

void PlayerSpawner::RegisterSpawnPoints(const std::vector<glm::vec3>& points) {
  _spawnPoints.insert(_spawnPoints.end(), points.begin(), points.end());
}

void PlayerSpawner::SpawnPlayer(const TemplateRef<PlayerCharacter>& playerPrefab, glm::vec3 playerDefaultSpawnPoint,
                                SceneObject* spawnParent) {
  _spawnPoints.push_back(playerDefaultSpawnPoint);
  PlayerCharacter* player =
      playerPrefab.Instantiate(*_container, spawnParent, Place{GetClosestSpawnPoint(playerDefaultSpawnPoint)});
  if (!player) throw std::runtime_error("There is no player in " + playerPrefab.Address());
  _playerInstance = player;
  player->Initialize();
  _playerReturnProductState = _container->Create<PlayerCharacterStateReturnProduct>(*player);
  _cameraController->SetPlayerTarget(*player);
  _hasPlayer = true;
  // Not only when the focus is lost: a window is closed, and the map is opened, without that.
  _positionSubscription = FrameLoop::Get().EveryUpdate.Subscribe([this] {
    if (_playerInstance) _levelProgress->GetLastPlayerPosition() = _playerInstance->Owner().Position();
  });
}

glm::vec3 PlayerSpawner::GetClosestSpawnPoint(glm::vec3 defaultPoint) const {
  constexpr float CloseEnough = 0.5f;
  const auto& last = _levelProgress->GetLastPlayerPosition();
  if (_spawnPoints.empty() || !last) return defaultPoint;
  glm::vec3 closest = defaultPoint;
  float least = std::numeric_limits<float>::infinity();
  for (const glm::vec3& point : _spawnPoints) {
    const float distance = glm::distance(*last, point);
    if (distance <= CloseEnough) return point;
    if (distance < least) least = distance, closest = point;
  }
  return closest;
}

Task<> PlayerSpawner::WaitForPlayerToBeInstantiated(CancellationToken token) {
  try {
    co_await _hasPlayer.WaitFor(true, token);
  } catch (const Cancelled&) {
    if (!token.IsCancelled()) throw;
  }
}

void PlayerSpawner::Dispose() {
  _spawnPoints.clear();
  _hasPlayer.Dispose();
  if (_playerInstance) _playerInstance->Dispose();
  if (_playerReturnProductState) _playerReturnProductState->Dispose();
  _positionSubscription.Dispose();
}

}  // namespace Tidewell
