#pragma once
#include "game/Game.h"
#include "game/mall/staff/IShopObjectsProvider.h"
#include "game/mall/staff/IWorkersAiManager.h"

namespace Tidewell {

class BaseProductContainer;

// Runs one endless loop for each worker of a building, and has the steps that fill containers. A worker for which
// DoWork finds nothing walks to its start point and idles. The building disposes the manager before it goes away.
//
// All tasks throw Cancelled once their token is cancelled. Stopping drops every reservation, so they need not.
class BaseWorkersAiManager : public Object, public IWorkersAiManager, public IDisposable {
 public:
  void RegisterNewWorker(WorkerCharacter& spawnedWorker) override;
  void ResumeWorkersAi() override;
  void StopWorkersAi() override;
  // Stops for good and forgets the workers.
  void Dispose() override;

 protected:
  using Containers = std::vector<Ref<BaseProductContainer>>;

  // `logKey` names the subclass in error messages.
  BaseWorkersAiManager(const IShopObjectsProvider& shop, std::string logKey);

  // One cycle of a worker's loop. Returns false if there was nothing to do.
  virtual Task<bool> DoWork(Ref<WorkerCharacter> worker, CancellationToken token) = 0;

  // The bought objects of that kind that no worker has reserved and that accept `worker` now.
  std::vector<BaseShopObject*> FindObjectsThatAccept(const WorkerCharacter& worker, ShopElementType type) const;
  // The unreserved containers that have room, whatever `worker` carries.
  Containers FindContainersToFill(const WorkerCharacter& worker) const;
  // The first bought source of the product that accepts `worker`; null if there is none.
  BaseShopObject* FindSource(const WorkerCharacter& worker, const std::string& productId) const;
  void Reserve(const BaseShopObject& object) { _objectsOccupiedByWorkers.insert(&object); }
  void Release(const BaseShopObject& object) { _objectsOccupiedByWorkers.erase(&object); }

  // Brings what the worker carries to a random container that accepts it. Returns false if there is none.
  Task<bool> TryFindProductContainerWithProductsInHands(Ref<WorkerCharacter> worker, CancellationToken token);
  // Fetches what `container` lacks and fills it. Returns false if no source accepts the worker.
  Task<bool> TryFindProductContainerWithoutProductsInHands(Ref<WorkerCharacter> worker,
                                                           Ref<BaseProductContainer> container,
                                                           CancellationToken token);
  Task<> WalkTo(Ref<WorkerCharacter> worker, Ref<BaseShopObject> object, CancellationToken token);
  // Repeats the object's step while it accepts the worker, at most `maxSteps` times.
  Task<> WorkAt(Ref<WorkerCharacter> worker, Ref<BaseShopObject> object, int maxSteps, CancellationToken token);

 private:
  Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token);
  // Goes on to other containers with what is left, and drops what none of them takes.
  Task<> FillContainer(Ref<WorkerCharacter> worker, Ref<BaseShopObject> container, CancellationToken token);
  void CancelLoops();

  const IShopObjectsProvider& _shop;
  const std::string _logKey;
  std::vector<Weak<WorkerCharacter>> _shopWorkers;
  std::set<const BaseShopObject*> _objectsOccupiedByWorkers;
  const TimeSpan _workerIdleTimeout = TimeSpan::FromSeconds(1);
  std::optional<CancellationSource> _tokenSrc{std::in_place};  // empty while stopped
};

}  // namespace Tidewell
