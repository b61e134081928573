/*
 * Keeps each worker in a loop that asks DoWork for a job and sends the worker to its start point
 * when there is none. _tokenSrc is the switch: it holds a source while the loops may run, and
 * cancelling that source ends them. The filling steps reserve a container before walking and
 * release it after the work, and the searches for containers pass over reserved ones, so two
 * workers don't head for the same one. A cancelled step throws past its release, which is why
 * CancelLoops clears the reservations.
 */
#include "game/mall/staff/BaseWorkersAiManager.h"

#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/mall/objects/ProductContainers.h"

namespace Tidewell {

BaseWorkersAiManager::BaseWorkersAiManager(const IShopObjectsProvider& shop, std::string logKey)
    : _shop(shop), _logKey(std::move(logKey)) {}

// ---- starting and stopping

void BaseWorkersAiManager::RegisterNewWorker(WorkerCharacter& spawnedWorker) {
  if (std::ranges::any_of(_shopWorkers, [&](auto& worker) { return worker.Get() == &spawnedWorker; })) return;
  _shopWorkers.emplace_back(spawnedWorker);
  if (_tokenSrc) StartWorkerAiCycleAsync(&spawnedWorker, *_tokenSrc).Forget();
}

void BaseWorkersAiManager::ResumeWorkersAi() {
  if (_tokenSrc) return CoreLogger::LogError(_logKey, "Workers ai already started!");
  // Each start gets a new source. Loops from before the stop hold the old, cancelled token, so
  // they can't revive beside the new ones.
  const CancellationToken token = _tokenSrc.emplace();
  for (auto& worker : _shopWorkers)
    if (worker) StartWorkerAiCycleAsync(worker.Get(), token).Forget();
}

void BaseWorkersAiManager::StopWorkersAi() {
  if (!_tokenSrc) return CoreLogger::LogError(_logKey, "Workers ai already stopped!");
  for (auto& worker : _shopWorkers)
    if (worker) worker->ProductsHolder().ClearProducts();
  CancelLoops();
}

void BaseWorkersAiManager::Dispose() {
  _shopWorkers.clear();
  CancelLoops();
}

void BaseWorkersAiManager::CancelLoops() {
  _objectsOccupiedByWorkers.clear();
  // The exchange empties _tokenSrc before the cancel, so code that the cancel sets off already
  // finds the AI stopped. After an earlier stop there is no source, and nothing is cancelled.
  if (auto source = std::exchange(_tokenSrc, std::nullopt)) source->Cancel();
}

Task<> BaseWorkersAiManager::StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  for (LoopPace pace; worker->IsAlive(); co_await pace.Next(token)) {
    // `continue` still runs the loop's pace step, so busy and idle cycles alike pass through it
    // with the token.
    if (co_await DoWork(worker, token)) continue;
    co_await worker->MoveToStartPointAsync(token);
    co_await Seconds(_workerIdleTimeout.TotalSeconds(), token);
  }
}

// ---- finding work

std::vector<BaseShopObject*> BaseWorkersAiManager::FindObjectsThatAccept(const WorkerCharacter& worker,
                                                                         ShopElementType type) const {
  auto objects = _shop.GetPurchasedShopObjects(type);
  std::erase_if(objects, [&](const BaseShopObject* object) {
    return _objectsOccupiedByWorkers.contains(object) || !object->CanInteractWithWorker(worker);
  });
  return objects;
}

BaseWorkersAiManager::Containers BaseWorkersAiManager::FindContainersToFill(const WorkerCharacter& worker) const {
  Containers containers;
  for (BaseShopObject* object : _shop.GetPurchasedShopObjects(ShopElementType::Container)) {
    auto* container = dynamic_cast<BaseProductContainer*>(object);
    // Objects of another type give null in the cast and are left out.
    if (container && !_objectsOccupiedByWorkers.contains(object) && container->CanBeFilledByWorker(worker))
      containers.emplace_back(container);
  }
  return containers;
}

BaseShopObject* BaseWorkersAiManager::FindSource(const WorkerCharacter& worker, const std::string& productId) const {
  // Reservations are not checked here, so several workers may use the same source at once.
  for (BaseShopObject* source : _shop.GetPurchasedShopObjects(ShopElementType::Generator))
    if (source->ProductId() == productId && source->CanInteractWithWorker(worker)) return source;
  return nullptr;
}

// ---- steps

Task<> BaseWorkersAiManager::WalkTo(Ref<WorkerCharacter> worker, Ref<BaseShopObject> object, CancellationToken token) {
  co_await worker->MoveToShopObjectAsync(object, token);
  // The walk may return normally after a cancel or the worker's death. Throwing here keeps the
  // callers from working at an object the worker may not have reached.
  if (token.IsCancelled() || !worker->IsAlive()) throw Cancelled{};
}

Task<> BaseWorkersAiManager::WorkAt(Ref<WorkerCharacter> worker, Ref<BaseShopObject> object, int maxSteps,
                                    CancellationToken token) {
  LoopPace pace;
  // The object is asked again before each step, since the last one may have filled the worker's
  // hands or used up the stock. A limit of 0 or less means no step.
  for (int step = 0; step < maxSteps && object->CanInteractWithWorker(*worker); ++step) {
    co_await object->InteractWithWorker(worker, token);
    co_await pace.Next(token);
    if (!worker->IsAlive()) throw Cancelled{};
  }
}

Task<bool> BaseWorkersAiManager::TryFindProductContainerWithProductsInHands(Ref<WorkerCharacter> worker,
                                                                            CancellationToken token) {
  const auto containers = FindObjectsThatAccept(*worker, ShopElementType::Container);
  if (containers.empty()) co_return false;
  co_await FillContainer(worker, Random::Pick(containers), token);
  co_return true;
}

Task<bool> BaseWorkersAiManager::TryFindProductContainerWithoutProductsInHands(Ref<WorkerCharacter> worker,
                                                                               Ref<BaseProductContainer> container,
                                                                               CancellationToken token) {
  const Ref<BaseShopObject> source = FindSource(*worker, container->ProductId());
  if (!source) co_return false;
  // Reserved before the trip to the source, or another worker could choose the container in the
  // meantime.
  Reserve(*container);
  co_await WalkTo(worker, source, token);
  // The fill is read after the walk, so it is up to date. With a capacity of 10 and a fill of 7,
  // the worker takes at most 3 steps.
  co_await WorkAt(worker, source, container->MaxCapacity() - container->CurrentFill(), token);
  // With goods in hand, FillContainer releases the container; with empty hands it is released
  // here, or it would stay blocked.
  if (worker->ProductsHolder().ProductsCount() > 0)
    co_await FillContainer(worker, container, token);
  else
    Release(*container);
  co_return true;
}

Task<> BaseWorkersAiManager::FillContainer(Ref<WorkerCharacter> worker, Ref<BaseShopObject> container,
                                           CancellationToken token) {
  for (LoopPace pace;; co_await pace.Next(token)) {
    // On the first pass the container may already be reserved. That does no harm, as the
    // reservations are a set.
    Reserve(*container);
    co_await WalkTo(worker, container, token);
    co_await WorkAt(worker, container, std::numeric_limits<int>::max(), token);
    // Released before the search for others, so this container can be chosen again if it accepts
    // the worker by then.
    Release(*container);
    if (worker->ProductsHolder().ProductsCount() == 0) co_return;
    const auto others = FindObjectsThatAccept(*worker, ShopElementType::Container);
    if (others.empty()) co_return worker->ProductsHolder().ClearProducts();
    container = Random::Pick(others);
  }
}

}  // namespace Tidewell
