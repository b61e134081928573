/*
 * Takes a shop worker through one cycle of three awaited steps: fill a container, clean dirty
 * objects, empty the hands into a trash can. The steps are linked through the worker's hands,
 * since what one step leaves there decides what the next one does. Each step reports whether it
 * found work, and the cycle counts as work if at least one did.
 */
#include "game/mall/staff/ShopWorkersAiManager.h"

#include "engine/core/Random.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/mall/objects/ProductContainers.h"

namespace Tidewell {

Task<bool> ShopWorkersAiManager::DoWork(Ref<WorkerCharacter> worker, CancellationToken token) {
  // The results are awaited before they are combined. Calls inside the || expression would skip
  // cleaning and trash after a filled container.
  const bool isFilledContainer = co_await TryFindProductContainerToFillAsync(worker, token);
  const bool isCleanedObject = co_await TryFindDirtObjectToCleanAsync(worker, token);
  const bool isThrown = co_await TryThrowTrashAsync(worker, token);
  co_return isFilledContainer || isCleanedObject || isThrown;
}

Task<bool> ShopWorkersAiManager::TryFindProductContainerToFillAsync(Ref<WorkerCharacter> worker,
                                                                    CancellationToken token) {
  // A worker who already carries something gets no new container from the candidates; the outcome
  // of the full-hands branch is the answer.
  if (worker->ProductsHolder().ProductsCount() > 0)
    co_return co_await TryFindProductContainerWithProductsInHands(worker, token);
  for (Containers candidates = FindContainersToFill(*worker); !candidates.empty();) {
    const Ref<BaseProductContainer> container = Random::Pick(candidates);
    if (co_await TryFindProductContainerWithoutProductsInHands(worker, container, token)) co_return true;
    // Dropping the failed container ends the loop: three candidates give at most three tries.
    std::erase(candidates, container);
  }
  co_return false;
}

Task<bool> ShopWorkersAiManager::TryFindDirtObjectToCleanAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  const BaseProductsHolder& hands = worker->ProductsHolder();
  bool hasTried = false;
  do {
    // Searched again in each pass, because the waits below give the shop time to change.
    const auto dirtyObjects = FindObjectsThatAccept(*worker, ShopElementType::ObjectWithIntermediateState);
    if (dirtyObjects.empty()) break;
    hasTried = true;
    const Ref<BaseShopObject> object = Random::Pick(dirtyObjects);
    // Reserved before the first wait, so the object is already marked while the worker walks to
    // it.
    Reserve(*object);
    co_await WalkTo(worker, object, token);
    co_await WorkAt(worker, object, 1, token);
    // The capacity is checked after the work: with a capacity of 2, a worker holding 1 searches
    // again and one holding 2 stops.
    Release(*object);
  } while (hands.ProductsCount() < hands.MaxProductsCapacity());
  co_return hasTried;
}

Task<bool> ShopWorkersAiManager::TryThrowTrashAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  if (worker->ProductsHolder().ProductsCount() == 0) co_return false;
  const auto trashCans = FindObjectsThatAccept(*worker, ShopElementType::Trash);
  if (trashCans.empty()) {
    Log::Error(worker->Owner().Name() + " Do not have any trash cans to throw trash from hands!");
    co_return false;
  }
  const Ref<BaseShopObject> trashCan = Random::Pick(trashCans);
  co_await WalkTo(worker, trashCan, token);
  co_await WorkAt(worker, trashCan, 1, token);
  co_return true;
}

}  // namespace Tidewell
