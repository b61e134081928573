#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"

namespace Tidewell {

class CameraRigController;
struct ICamerasSpecification;
struct ILevelProgress;

// Instantiates the player and makes it the camera's target. Keeps its position in the level's progress.
class PlayerSpawner : public Object, public ILazyPlayerInstanceProvider, public IDisposable {
 public:
  void Construct(Container& container, ILevelProgress& levelProgress, ICamerasSpecification& camerasSpecification);
  void Dispose() override;

  void RegisterSpawnPoints(const std::vector<glm::vec3>& points);
  void SpawnPlayer(const TemplateRef<PlayerCharacter>& playerPrefab, glm::vec3 playerDefaultSpawnPoint,
                   SceneObject* spawnParent);
  // The registered point closest to the saved player position; `defaultPoint` if either is missing.
  glm::vec3 GetClosestSpawnPoint(glm::vec3 defaultPoint) const;

  const Property<bool>& HasPlayer() const override { return _hasPlayer; }
  PlayerCharacter* PlayerInstance() const override { return _playerInstance.Get(); }
  PlayerCharacterStateReturnProduct* PlayerProductReturnState() const override {
    return _playerReturnProductState.Get();
  }
  Task<> WaitForPlayerToBeInstantiated(CancellationToken token) override;

 private:
  Container* _container = nullptr;
  ILevelProgress* _levelProgress = nullptr;
  CameraRigController* _cameraController = nullptr;
  std::vector<glm::vec3> _spawnPoints;
  Property<bool> _hasPlayer;
  Weak<PlayerCharacter> _playerInstance;
  Ref<PlayerCharacterStateReturnProduct> _playerReturnProductState;
  Subscription _positionSubscription;
};

}  // namespace Tidewell
