#pragma once
#include "game/characters/npc/WorkerCharacter.h"
#include "game/mall/staff/IWorkersAiManager.h"

namespace Tidewell {

struct StaffConfigModel;
struct StaffProgressModel;

// Marks the position and rotation at which a worker is created.
class WorkerSpawnPoint : public Component {
 public:
  glm::vec3 GetPosition() const { return Owner().Position(); }
  glm::quat GetRotation() const { return Owner().Rotation(); }
};

// Spawns the workers of a shop or of the warehouse as the saved employee level rises, gives them the speed and capacity
// of the saved levels, and hands them to the building's AI manager. Workers are never removed.
class ShopStaffManager : public Component, public IDisposable {
 public:
  FIELDS(ShopStaffManager) {
    FIELD(_workersParent).Required();
    FIELD(_workersSpawnPoints).Tip("used in turn; a worker without work waits at its own");
    FIELD(_workerPrefab).Required();
  }
  void Construct(WorkerCharacter::Factory& workersFactory) { _workersFactory = &workersFactory; }

  // The first worker appears a frame later. Both models must stay alive until Dispose.
  void Initialize(const StaffProgressModel& progressModel, const StaffConfigModel& configModel,
                  Ref<IWorkersAiManager> workersAiManager);
  // Disposes the workers without destroying them. The building disposes the AI manager.
  void Dispose() override;

  // In spawn order.
  const std::vector<Ref<WorkerCharacter>>& SpawnedWorkers() const { return _spawnedWorkers; }
  int WorkerSpawnedCount() const { return static_cast<int>(_spawnedWorkers.size()); }
  // Makes the workers plan their routes again in the next frame, when the navigation includes a new object.
  void RecalculateWorkersRote(CancellationToken token);
  void ResumeWorkersAi() { _workersAiManager->ResumeWorkersAi(); }
  void StopWorkersAi() { _workersAiManager->StopWorkersAi(); }

 private:
  static constexpr int SPAWN_DELAY_MILLISECONDS = 800;

  Task<> SubscribeToProgress(CancellationToken token);
  Task<> SpawnWorker(int count, CancellationToken token);
  WorkerCharacter* CreateWorker();
  void SetSpeed(int progress);
  void SetCapacity(int progress);
  Task<> RecalculateRoutesInNextFrame(CancellationToken token);

  Link<SceneObject> _workersParent;
  std::vector<Link<WorkerSpawnPoint>> _workersSpawnPoints;
  TemplateRef<WorkerCharacter> _workerPrefab;

  std::vector<Ref<WorkerCharacter>> _spawnedWorkers;
  WorkerCharacter::Factory* _workersFactory = nullptr;
  const StaffProgressModel* _progressModel = nullptr;
  const StaffConfigModel* _configModel = nullptr;
  Ref<IWorkersAiManager> _workersAiManager;
  Subscriptions _progressDisposable;
  CancellationSource _spawnToken;
};

}  // namespace Tidewell
