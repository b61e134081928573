/*
 * Drives a worker through an endless series of tasks, each of which picks a random target,
 * reserves it, walks there and interacts step by step. Carrying from the source storage to a
 * converter comes first, then working a product source, then a rest at the start point. Conditions
 * are tested again after a walk and between steps, because other characters may have changed them
 * while the coroutine was suspended.
 */
#include "game/farm/manufacture/ManufactureStaffAiManager.h"

#include "engine/core/Random.h"
#include "engine/core/ScopeExit.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/farm/galleries/Reservation.h"
#include "game/farm/manufacture/IManufactureObjectsProvider.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"

namespace Tidewell {

// Has no normal exit and ends by an exception such as Cancelled. A continue still passes through
// pace.Next, so finished tasks are paced as well.
Task<> ManufactureStaffAiManager::StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  for (LoopPace pace;; co_await pace.Next(token)) {
    if (co_await TryFindConvertersToFillWithProducts(worker, token)) continue;
    if (co_await TryFindProductSourceToGetProductsFrom(worker, token)) continue;
    // Both attempts return false on a cancelled token, which looks like having nothing to do.
    // Throwing here keeps a cancelled worker from walking off to rest.
    token.ThrowIfCancelled();
    co_await worker->MoveToStartPointAsync(token);
    co_await Seconds(WorkerIdleTimeout, token);
  }
}

Task<bool> ManufactureStaffAiManager::TryFindConvertersToFillWithProducts(Ref<WorkerCharacter> worker,
                                                                          CancellationToken token) {
  if (token.IsCancelled() || !_objectsProvider.SourceProductsStorage().CanInteractWithWorker(*worker)) co_return false;
  std::vector<Ref<ManufactureConverterLoadZone>> zones;
  for (const ManufactureConverter* converter : _objectsProvider.Converters())
    if (converter->LoadZone().CanBeFilledByWorker(*worker)) zones.emplace_back(&converter->LoadZone());
  if (zones.empty()) co_return false;

  const Ref<ManufactureConverterLoadZone> zone = Random::Pick(zones);
  // No co_await lies between the checks above and this reservation, so their answers still hold
  // when it is made. It lasts through both fetching and loading.
  const Reservation reservation(zone, *worker);
  co_await FetchProducts(worker, zone, token);
  // The storage may have been emptied during the walk. The visit still counts as done, and the
  // loop chooses afresh.
  if (worker->ProductsHolder().ProductsCount() > 0) co_await LoadProducts(worker, zone, token);
  co_return true;
}

Task<> ManufactureStaffAiManager::FetchProducts(Ref<WorkerCharacter> worker, Ref<ManufactureConverterLoadZone> zone,
                                                CancellationToken token) {
  const Ref<ProductsStorage> storage = &_objectsProvider.SourceProductsStorage();
  co_await worker->MoveToShopObjectAsync(storage, token);
  token.ThrowIfCancelled();
  // Measured after the walk, when the fill may have changed. A zone holding 7 of 10 allows at most
  // 3 steps, a full one none.
  const int wanted = zone->MaxCapacity() - zone->FillState();
  for (int step = 0; step < wanted && storage->CanInteractWithWorker(*worker); ++step) {
    co_await storage->InteractWithWorker(worker, token);
    token.ThrowIfCancelled();
  }
}

Task<> ManufactureStaffAiManager::LoadProducts(Ref<WorkerCharacter> worker, Ref<ManufactureConverterLoadZone> zone,
                                               CancellationToken token) {
  co_await worker->MoveToShopObjectAsync(zone, token);
  while (!token.IsCancelled() && zone->CanInteractWithWorker(*worker)) co_await zone->InteractWithWorker(worker, token);
  // Cancellation leaves here, before the leftovers are moved, so they stay in the worker's hands.
  token.ThrowIfCancelled();

  BaseProductsHolder& holder = worker->ProductsHolder();
  if (holder.ProductsCount() == 0) co_return;
  // The id and count are read from the holder, so it may be cleared only afterwards. If 4 were
  // carried and 3 fitted, 1 is returned, without a walk back.
  _objectsProvider.SourceProductsStorage().AddProduct(holder.LastProductId(), holder.ProductsCount());
  holder.ClearProducts();
}

Task<bool> ManufactureStaffAiManager::TryFindProductSourceToGetProductsFrom(Ref<WorkerCharacter> worker,
                                                                            CancellationToken token) {
  if (token.IsCancelled()) co_return false;
  std::vector<Ref<ManufactureProductSource>> sources;
  for (const auto& source : _objectsProvider.ProductSources())
    if (source->CanInteractWithWorker(*worker)) sources.emplace_back(source.Get());
  if (sources.empty()) co_return false;

  const Ref<ManufactureProductSource> source = Random::Pick(sources);
  const Reservation reservation(source, *worker);
  co_await worker->MoveToShopObjectAsync(source, token);
  token.ThrowIfCancelled();

  const int steps = Random::Range(_config.MinProductSourceInteractionCount, _config.MaxProductSourceInteractionCount);
  if (!source->InstrumentTemplate().IsEmpty())
    worker->PutInstrumentInHand(source->InstrumentTemplate(), source->VfxTemplate());
  // Runs even if no tool was handed out, so removal has to accept an empty hand. Being declared
  // after the reservation, it takes the tool away before the source is freed.
  const ScopeExit removeInstrument([&worker] { worker->RemoveInstrumentFromHand(); });
  // The random count is only an upper limit: the visit ends early once the source refuses the
  // worker.
  for (int step = 0; step < steps && source->CanInteractWithWorker(*worker); ++step) {
    co_await source->InteractWithWorker(worker, token);
    token.ThrowIfCancelled();
  }
  co_return true;
}

}  // namespace Tidewell
