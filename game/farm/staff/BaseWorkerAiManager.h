#pragma once
#include "game/Game.h"

namespace Tidewell {

class WorkerCharacter;

// The hired hands of a building: each goes about its work by itself, until all are told to stop.
class BaseWorkerAiManager : public Object, public IDisposable {
 public:
  void Dispose() override;
  // Begins at once, unless all of them rest.
  void RegisterNewWorker(WorkerCharacter& worker);
  void ResumeWorkersAi();
  // They drop what they carry.
  void StopWorkersAi();

 protected:
  // One worker's day; ends with the token.
  virtual Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) = 0;
  // How long somebody rests who has found nothing to do.
  static constexpr double WorkerIdleTimeout = 1;  // seconds

 private:
  std::vector<Weak<WorkerCharacter>> _workers;
  std::optional<CancellationSource> _workersAiCts = CancellationSource();  // none while they rest
};

}  // namespace Tidewell
