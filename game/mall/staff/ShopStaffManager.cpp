/*
 * Keeps a shop's workers in step with the saved progress. One frame after Initialize it subscribes
 * to the employee, speed and capacity levels. An employee count starts a run that spawns workers
 * one by one up to that number, while a speed or capacity change goes to the workers already
 * there. Workers are only added: a lower count removes none, and they stay listed until the
 * manager is disposed.
 */
#include "game/mall/staff/ShopStaffManager.h"

#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {
namespace {

// A saved level beyond the configured ones has the last value.
template <class T>
T ValueAtLevel(int level, T startValue, const std::vector<T>& upgrades) {
  // With a start value of 4 and upgrades 5 and 6, level 0 gives 4, level 1 gives 5 and level 2
  // gives 6. Without upgrades the start value holds at any level.
  level = std::min(level, static_cast<int>(upgrades.size()));
  return level > 0 ? upgrades[level - 1] : startValue;
}

}  // namespace

void ShopStaffManager::Initialize(const StaffProgressModel& progressModel, const StaffConfigModel& configModel,
                                  Ref<IWorkersAiManager> workersAiManager) {
  // Only the addresses are kept, so both models must outlive their use here.
  _progressModel = &progressModel;
  _configModel = &configModel;
  _workersAiManager = std::move(workersAiManager);
  StartTask(SubscribeToProgress(_spawnToken));
}

void ShopStaffManager::Dispose() {
  // Cancelled first, so that a spawn run waiting between two workers adds no more.
  _spawnToken.Cancel();
  for (auto& worker : _spawnedWorkers)
    if (worker->IsAlive()) worker->Dispose();
  _progressDisposable.Dispose();
}

Task<> ShopStaffManager::SubscribeToProgress(CancellationToken token) {
  co_await NextFrame(token);
  _progressDisposable += _progressModel->EmployeeProgress.Subscribe(
      [this](int count) { StartTask(SpawnWorker(count, _spawnToken.Renew())); });
  _progressDisposable += _progressModel->SpeedProgress.SubscribeToChanges([this](int level) { SetSpeed(level); });
  _progressDisposable += _progressModel->CapacityProgress.SubscribeToChanges([this](int level) { SetCapacity(level); });
}

Task<> ShopStaffManager::SpawnWorker(int count, CancellationToken token) {
  // A damaged save must not fill the shop with workers.
  while (WorkerSpawnedCount() < std::min(count, _configModel->MaxEmployeesCount)) {
    WorkerCharacter* worker = CreateWorker();
    // Ends the run; the count would not grow, and the loop would go on trying.
    if (!worker) co_return;
    _spawnedWorkers.emplace_back(worker);
    // Both setters go over all workers, so the new one must be in the list by now. It has its
    // values before the AI gets it.
    SetSpeed(_progressModel->SpeedProgress);
    SetCapacity(_progressModel->CapacityProgress);
    _workersAiManager->RegisterNewWorker(*worker);
    co_await Seconds(SPAWN_DELAY_MILLISECONDS / 1000.0, token);
  }
}

WorkerCharacter* ShopStaffManager::CreateWorker() {
  if (_workersSpawnPoints.empty()) {
    Log::Error("Workers spawn points not set, spawning in default position!");
    return _workersFactory->CreateWorker(_workerPrefab, _workersParent.Get());
  }
  // The points are used in turn: with 3 of them, the fourth worker starts at the first point
  // again.
  const WorkerSpawnPoint& point = *_workersSpawnPoints[_spawnedWorkers.size() % _workersSpawnPoints.size()];
  return _workersFactory->CreateWorker(_workerPrefab, point.GetPosition(), point.GetRotation(), _workersParent.Get());
}

void ShopStaffManager::SetSpeed(int progress) {
  const float speed = ValueAtLevel(progress, _configModel->SpeedStartValue, _configModel->SpeedUpgrades);
  for (auto& worker : _spawnedWorkers) worker->SetMoveSpeed(speed);
}

void ShopStaffManager::SetCapacity(int progress) {
  const int capacity = ValueAtLevel(progress, _configModel->CapacityStartValue, _configModel->CapacityUpgrades);
  for (auto& worker : _spawnedWorkers) worker->SetMaxProductsCapacity(capacity);
}

void ShopStaffManager::RecalculateWorkersRote(CancellationToken token) {
  StartTask(RecalculateRoutesInNextFrame(std::move(token)));
}

Task<> ShopStaffManager::RecalculateRoutesInNextFrame(CancellationToken token) {
  co_await NextFrame(token);
  for (auto& worker : _spawnedWorkers) worker->RecalculateRote();
}

}  // namespace Tidewell
