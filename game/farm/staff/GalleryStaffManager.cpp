/*
 * Spawns a gallery's workers and keeps their stats in step with its upgrades. Initialize
 * subscribes to the upgrade levels: the worker count drives a spawning coroutine, while speed and
 * capacity changes go to the workers already present. New workers get their current stats before
 * they are handed to the AI manager. Purchases make all spawned workers recalculate one frame
 * later.
 */
#include "game/farm/staff/GalleryStaffManager.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/staff/BaseWorkerAiManager.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"

namespace Tidewell {

void GalleryStaffManager::Initialize(const GalleryUpgradesManager& galleryUpgradesManager,
                                     BaseWorkerAiManager& workersAiManager) {
  _galleryUpgradesManager = &galleryUpgradesManager;
  _workersAiManager = &workersAiManager;
  // Both pointers must be set before this, because subscribing reads the upgrades manager and
  // spawning uses the AI manager.
  SubscribeToProgress();
  _progressDisposable += _boughtObservable->ObsPurchaseAreaBought().Subscribe(
      [this] { StartTask(RecalculateWorkersRote(CancellationToken())); });
}

void GalleryStaffManager::Dispose() {
  // Spawning is cancelled first, so that the coroutine doesn't go on adding workers after the
  // existing ones are disposed.
  _spawnToken.Cancel();
  for (WorkerCharacter* worker : _spawnedWorkers) worker->Dispose();
  _progressDisposable.Clear();
}

void GalleryStaffManager::SubscribeToProgress() {
  // Null means that there is no progress value for this upgrade type; each subscription below is
  // then skipped.
  const auto levelOf = [this](GalleryUpgradeType type) {
    return _galleryUpgradesManager->TryGetRxProgressValueFor(type);
  };
  if (const auto* level = levelOf(GalleryUpgradeType::WorkersCount))
    _progressDisposable += level->Subscribe([this](int now) { SpawnWorker(now); });
  // Speed and capacity need only changes, as SetStatsOnSpawn reads the current values for each new
  // worker.
  if (const auto* level = levelOf(GalleryUpgradeType::WorkersCapacity))
    _progressDisposable += level->SubscribeToChanges([this](int now) { UpgradeCapacity(now); });
  if (const auto* level = levelOf(GalleryUpgradeType::WorkersSpeed))
    _progressDisposable += level->SubscribeToChanges([this](int now) { UpgradeSpeed(now); });
  // This upgrade sets no stat on the workers here; they only play the particles.
  if (const auto* level = levelOf(GalleryUpgradeType::HotelHomesWorkerDurationCleaning))
    _progressDisposable += level->SubscribeToChanges([this](int) {
      for (WorkerCharacter* worker : _spawnedWorkers) worker->PlayUpgradeParticles();
    });
}

// ---- spawning

void GalleryStaffManager::SpawnWorker(int level) {
  // Each change of level starts its own run with a renewed token. The run compares against the
  // number already spawned, so it adds only the missing workers.
  SpawnWorkers(_galleryUpgradesManager->GetStatValue(GalleryUpgradeType::WorkersCount, level), _spawnToken.Renew())
      .Forget();
}

Task<> GalleryStaffManager::SpawnWorkers(float count, CancellationToken token) {
  // The count stays a float, so a fraction asks for one more worker: at 2.5, two spawned workers
  // are still too few and a third is made.
  while (static_cast<float>(WorkerSpawnedCount()) < count) {
    WorkerCharacter* worker = CreateWorker();
    // Ends the run, since retrying here would loop without ever reaching the delay.
    if (!worker) co_return;
    _spawnedWorkers.push_back(worker);
    // Stats come before registration, because registering can start the worker's AI at once.
    SetStatsOnSpawn(*worker);
    _workersAiManager->RegisterNewWorker(*worker);
    // Spaces the workers out. Cancelling the token during this wait ends the run, and those
    // already spawned stay.
    co_await Seconds(SPAWN_DELAY_MILLISECONDS / 1000.0, token);
  }
}

WorkerCharacter* GalleryStaffManager::CreateWorker() {
  if (_workersSpawnPoints.empty()) {
    CoreLogger::LogError("GalleryStaffManager", "Workers spawn points not set, spawning in default position!");
    return _workersFactory->CreateWorker(_workerPrefab, _workersParent.Get());
  }
  // Spawn points are used in turn. The new worker isn't in the list yet, so its size is the new
  // index: with 3 points, the fourth worker gets 3 % 3 = 0, the first point again.
  const SceneObject& point = *_workersSpawnPoints[_spawnedWorkers.size() % _workersSpawnPoints.size()];
  return _workersFactory->CreateWorker(_workerPrefab, point.Position(), point.Rotation(), _workersParent.Get());
}

void GalleryStaffManager::SetStatsOnSpawn(WorkerCharacter& worker) {
  worker.SetMoveSpeed(_galleryUpgradesManager->GetStatValue(GalleryUpgradeType::WorkersSpeed));
  // A fractional capacity is cut, not rounded: 3.9 lets a worker carry 3. UpgradeCapacity does the
  // same, so old and new workers agree.
  worker.SetMaxProductsCapacity(
      Round::Truncate(_galleryUpgradesManager->GetStatValue(GalleryUpgradeType::WorkersCapacity)));
}

// ---- upgrades

void GalleryStaffManager::UpgradeSpeed(int level) {
  // Reaches only workers that exist now; later ones get their speed in SetStatsOnSpawn.
  for (WorkerCharacter* worker : _spawnedWorkers) {
    worker->SetMoveSpeed(_galleryUpgradesManager->GetStatValue(GalleryUpgradeType::WorkersSpeed, level));
    worker->PlayUpgradeParticles();
  }
}

void GalleryStaffManager::UpgradeCapacity(int level) {
  for (WorkerCharacter* worker : _spawnedWorkers) {
    worker->SetMaxProductsCapacity(
        Round::Truncate(_galleryUpgradesManager->GetStatValue(GalleryUpgradeType::WorkersCapacity, level)));
    worker->PlayUpgradeParticles();
  }
}

// ---- AI control

void GalleryStaffManager::ResumeWorkersAi() { _workersAiManager->ResumeWorkersAi(); }

// Workers also lose the products they carry. Calls must alternate with ResumeWorkersAi, as a
// repeated stop or resume only logs an error.
void GalleryStaffManager::StopWorkersAi() { _workersAiManager->StopWorkersAi(); }

Task<> GalleryStaffManager::RecalculateWorkersRote(CancellationToken token) {
  // Waiting a frame lets the other handlers of the same purchase finish first. The list is read
  // after the wait, so it includes workers spawned in the meantime.
  co_await NextFrame(token);
  for (WorkerCharacter* worker : _spawnedWorkers) worker->RecalculateRote();
}

}  // namespace Tidewell
