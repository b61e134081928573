/*
 * Starts, stops and restarts the AI coroutines of registered workers through one shared
 * cancellation source. The source also serves as the running flag: it is present while the AI runs
 * and empty while stopped. Stopping keeps the workers registered, so resuming starts a new
 * coroutine for each one still alive.
 */
#include "game/farm/staff/BaseWorkerAiManager.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "BaseWorkerAiManager";

}  // namespace

void BaseWorkerAiManager::Dispose() {
  // Does nothing if already stopped, where StopWorkersAi would log an error.
  if (auto running = std::exchange(_workersAiCts, std::nullopt)) running->Cancel();
  _workers.clear();
}

void BaseWorkerAiManager::RegisterNewWorker(WorkerCharacter& worker) {
  // A second registration would give the worker two coroutines at once.
  if (std::find(_workers.begin(), _workers.end(), Weak(worker)) != _workers.end()) return;
  _workers.emplace_back(worker);
  // While stopped, the worker is only stored, and ResumeWorkersAi starts it later.
  if (_workersAiCts) StartWorkerAiCycleAsync(&worker, *_workersAiCts).Forget();
}

void BaseWorkerAiManager::ResumeWorkersAi() {
  if (_workersAiCts) return CoreLogger::LogError(Tag, "Workers ai already started!");
  const CancellationToken token = _workersAiCts.emplace();
  for (auto& worker : _workers)
    if (worker) StartWorkerAiCycleAsync(worker.Get(), token).Forget();
}

void BaseWorkerAiManager::StopWorkersAi() {
  if (!_workersAiCts) return CoreLogger::LogError(Tag, "Workers ai already stopped!");
  for (auto& worker : _workers)
    if (worker) worker->ProductsHolder().ClearProducts();
  std::exchange(_workersAiCts, std::nullopt)->Cancel();
}

}  // namespace Tidewell
