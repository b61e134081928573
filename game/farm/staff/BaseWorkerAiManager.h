#pragma once
#include "game/Game.h"

namespace Tidewell {

class WorkerCharacter;

// Base class that runs one AI coroutine for each worker of a gallery. Workers are held by weak reference.
class BaseWorkerAiManager : public Object, public IDisposable {
 public:
  void Dispose() override;
  // Starts the worker's coroutine at once, unless the AI is stopped.
  void RegisterNewWorker(WorkerCharacter& worker);
  void ResumeWorkersAi();
  // Cancels all coroutines and discards the workers' carried products. Logs an error if already stopped.
  void StopWorkersAi();

 protected:
  // One worker's endless loop. Throws Cancelled when `token` is cancelled.
  virtual Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) = 0;
  // Wait of a worker that found nothing to do.
  static constexpr double WorkerIdleTimeout = 1;  // seconds

 private:
  std::vector<Weak<WorkerCharacter>> _workers;
  std::optional<CancellationSource> _workersAiCts = CancellationSource();  // empty while stopped
};

}  // namespace Tidewell
