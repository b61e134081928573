#pragma once

namespace Tidewell {

class WorkerCharacter;

// Decides what the workers of one building do. It runs from its creation.
struct IWorkersAiManager {
  virtual ~IWorkersAiManager() = default;
  // A worker registered while the AI is stopped starts at the next resume. Registering twice has no effect.
  virtual void RegisterNewWorker(WorkerCharacter& spawnedWorker) = 0;
  // Logs an error if the AI is running.
  virtual void ResumeWorkersAi() = 0;
  // Empties the workers' hands and leaves them where they are. Logs an error if the AI is stopped.
  virtual void StopWorkersAi() = 0;
};

}  // namespace Tidewell
