/*
 * Spawns visitors at a limited rate, taking templates and spawn points in turn. TrySpawnVisitor
 * waits for the delay, then for the gate that DisableTemporarilySpawning sets up, and only then
 * calls Spawn. Spawn enters the visitor in the position manager and arranges its removal on
 * despawn.
 */
#include "game/characters/npc/VisitorsSpawner.h"

#include "game/characters/npc/VisitorCharacterPositionManager.h"

namespace Tidewell {

void VisitorsSpawner::Construct(VisitorCharacter::Factory& visitorFactory,
                                VisitorCharacterPositionManager& positionManager) {
  _visitorFactory = &visitorFactory;
  _positionManager = &positionManager;
  _lifecycleCts = CancellationSource();
}

void VisitorsSpawner::Initialize() { _visitorFactory->PreparePoolsForVisitorTemplates(_visitorsPrefabs); }

void VisitorsSpawner::Dispose() { _lifecycleCts.Cancel(); }

Task<VisitorCharacter*> VisitorsSpawner::TrySpawnVisitor(CancellationToken token) {
  const CancellationSource either(token, _lifecycleCts);
  try {
    // Waits until more than _spawnDelay has passed: with a delay of 2 and the last spawn at 10,
    // time 12 still waits.
    co_await WaitWhile([this] { return _spawnDelay >= Time::Now() - _lastSpawnTime; }, either);
    if (_temporaryDisablerSpawnTaskCompletionSource) co_await _temporaryDisablerSpawnTaskCompletionSource->Get(either);
  } catch (const Cancelled&) {
    // Cancellation by the caller or by Dispose becomes a null result; a Cancelled from elsewhere
    // is passed on.
    if (!either.IsCancelled()) throw;
  }
  if (either.IsCancelled()) co_return nullptr;

  if (_spawnPoints.empty()) throw std::runtime_error(Owner().Path() + " has no spawn points");
  VisitorCharacter* visitor = Spawn(*_spawnPoints[_spawnPointIndex]);
  _spawnPointIndex = (_spawnPointIndex + 1) % _spawnPoints.size();
  _lastSpawnTime = Time::Now();
  co_return visitor;
}

// Skips delay and gate and leaves _lastSpawnTime alone, but advances the template rotation.
VisitorCharacter* VisitorsSpawner::TrySpawnVisitorOnMallOpen(Transform& spawnPosition) { return Spawn(spawnPosition); }

VisitorCharacter* VisitorsSpawner::Spawn(Transform& place) {
  // The callback captures the manager and not the spawner, so it doesn't depend on the spawner's
  // lifetime.
  VisitorCharacter* visitor =
      _visitorFactory->SpawnCharacter(GetNextVisitorPrefab(), place, *_exitPoint,
                                      [manager = _positionManager](auto& gone) { manager->UnregisterCharacter(gone); });
  if (visitor) _positionManager->RegisterCharacter(*visitor);
  return visitor;
}

const TemplateRef<VisitorCharacter>& VisitorsSpawner::GetNextVisitorPrefab() {
  if (_visitorsPrefabs.empty()) throw std::runtime_error(Owner().Path() + " has no visitor templates");
  // Advances before picking: with 3 templates, an index of 4 becomes 5 and picks 5 % 3 = 2.
  return _visitorsPrefabs[static_cast<std::size_t>(++_nextVisitorIndex) % _visitorsPrefabs.size()];
}

void VisitorsSpawner::DisableTemporarilySpawning() { _temporaryDisablerSpawnTaskCompletionSource.emplace(); }

void VisitorsSpawner::EnableByTemporarilyDisableSpawning() {
  // The gate is removed before it is completed, so a spawn that resumes here finds none. Without a
  // gate, nothing happens.
  if (auto gate = std::exchange(_temporaryDisablerSpawnTaskCompletionSource, std::nullopt)) gate->TrySet();
}

}  // namespace Tidewell
