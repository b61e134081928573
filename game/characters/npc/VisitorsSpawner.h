#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

class VisitorCharacterPositionManager;

// A building's supply of visitors. They come one at a time and not too quickly; looks and entrances take turns.
class VisitorsSpawner : public Component, public IInitializable, public IDisposable {
 public:
  FIELDS(VisitorsSpawner);
  void Construct(VisitorCharacter::Factory& visitorFactory, VisitorCharacterPositionManager& positionManager);
  void Initialize() override;
  void Dispose() override;

  // The next one, when it is time. Null if the token was cancelled, or the building is gone.
  Task<VisitorCharacter*> TrySpawnVisitor(CancellationToken token);
  // At once.
  VisitorCharacter* TrySpawnVisitorOnMallOpen(Transform& spawnPosition);

  void DisableTemporarilySpawning();
  void EnableByTemporarilyDisableSpawning();
  const TemplateRef<VisitorCharacter>& GetNextVisitorPrefab();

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
