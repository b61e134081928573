#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

class VisitorCharacterPositionManager;

// Spawns a building's visitors at least `_spawnDelay` apart, cycling through the templates and the spawn points.
class VisitorsSpawner : public Component, public IInitializable, public IDisposable {
 public:
  FIELDS(VisitorsSpawner) {
    FIELD(_spawnDelay).Range(0, 3600).Tip("minimum seconds between two visitors");
    FIELD(_spawnPoints).Required();
    FIELD(_exitPoint).Required();
    FIELD(_visitorsPrefabs).Required();
  }
  void Construct(VisitorCharacter::Factory& visitorFactory, VisitorCharacterPositionManager& positionManager);
  void Initialize() override;
  void Dispose() override;

  // Waits for the spawn delay, then spawns. Returns null if the token is cancelled or the spawner is disposed.
  Task<VisitorCharacter*> TrySpawnVisitor(CancellationToken token);
  // Spawns at once, ignoring the delay.
  VisitorCharacter* TrySpawnVisitorOnMallOpen(Transform& spawnPosition);

  void DisableTemporarilySpawning();
  void EnableByTemporarilyDisableSpawning();
  const TemplateRef<VisitorCharacter>& GetNextVisitorPrefab();
  const std::vector<TemplateRef<VisitorCharacter>>& VisitorsPrefabs() const { return _visitorsPrefabs; }

 private:
  VisitorCharacter* Spawn(Transform& place);

  float _spawnDelay = 2;
  std::vector<Link<SceneObject>> _spawnPoints;
  Link<SceneObject> _exitPoint;
  std::vector<TemplateRef<VisitorCharacter>> _visitorsPrefabs;

  int _nextVisitorIndex = -1;
  std::size_t _spawnPointIndex = 0;
  double _lastSpawnTime = 0;
  CancellationSource _lifecycleCts;
  VisitorCharacter::Factory* _visitorFactory = nullptr;
  VisitorCharacterPositionManager* _positionManager = nullptr;
  std::optional<Completion<>> _temporaryDisablerSpawnTaskCompletionSource;
};

}  // namespace Tidewell
