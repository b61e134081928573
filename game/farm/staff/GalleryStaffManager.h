/*
 * Keeps what a gallery's staff needs at run time: the authored prefab, parent and spawn points,
 * the list of spawned workers, and pointers to the collaborators. Construct supplies the factory
 * and the purchase observable, while the upgrades manager and the AI manager arrive later through
 * Initialize. Pointers start as null, so Construct and then Initialize must come before any work
 * that uses them.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/characters/npc/WorkerCharacter.h"

namespace Tidewell {

class BaseWorkerAiManager;
class GalleryUpgradesManager;
class GlobalPurchaseAreaBoughtObservable;

// Spawns a gallery's workers and applies its WorkersCount, WorkersSpeed and WorkersCapacity upgrades to them.
class GalleryStaffManager : public Component, public IDisposable {
 public:
  FIELDS(GalleryStaffManager) {
    FIELD(_workerPrefab).Required();
    FIELD(_workersParent).Required();
    FIELD(_workersSpawnPoints).Required().Tip("used round-robin");
  }
  const TemplateRef<WorkerCharacter>& WorkerPrefab() const { return _workerPrefab; }
  // Stores addresses only, so both arguments must outlive this component's use of them.
  void Construct(WorkerCharacter::Factory& workersFactory, GlobalPurchaseAreaBoughtObservable& boughtObservable) {
    _workersFactory = &workersFactory;
    _boughtObservable = &boughtObservable;
  }
  void Initialize(const GalleryUpgradesManager& galleryUpgradesManager, BaseWorkerAiManager& workersAiManager);
  void Dispose() override;

  // Returns the live list, not a copy. Spawning can grow it and invalidate iterators, so do not
  // hold one across a co_await.
  const std::vector<WorkerCharacter*>& SpawnedWorkers() const { return _spawnedWorkers; }
  int WorkerSpawnedCount() const { return static_cast<int>(_spawnedWorkers.size()); }

  void ResumeWorkersAi();
  void StopWorkersAi();
  // Makes all workers recalculate their paths in the next frame, when the navigation includes a new building. Called
  // after every purchase on the farm.
  Task<> RecalculateWorkersRote(CancellationToken token);

 private:
  void SubscribeToProgress();
  void SpawnWorker(int level);
  Task<> SpawnWorkers(float count, CancellationToken token);
  WorkerCharacter* CreateWorker();
  void SetStatsOnSpawn(WorkerCharacter& worker);
  void UpgradeSpeed(int level);
  void UpgradeCapacity(int level);

  // 800 ms is 0.8 seconds.
  static constexpr int SPAWN_DELAY_MILLISECONDS = 800;
  TemplateRef<WorkerCharacter> _workerPrefab;
  Link<SceneObject> _workersParent;
  std::vector<Link<SceneObject>> _workersSpawnPoints;

  // Plain pointers: the list does not own the workers, and an entry does not turn null by itself
  // when its worker is destroyed.
  std::vector<WorkerCharacter*> _spawnedWorkers;
  WorkerCharacter::Factory* _workersFactory = nullptr;
  const GlobalPurchaseAreaBoughtObservable* _boughtObservable = nullptr;
  const GalleryUpgradesManager* _galleryUpgradesManager = nullptr;
  BaseWorkerAiManager* _workersAiManager = nullptr;
  Subscriptions _progressDisposable;
  CancellationSource _spawnToken;
};

}  // namespace Tidewell
