#include "game/farm/market/MarketWorkerAiManager.h"

#include "engine/core/Random.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/farm/galleries/Reservation.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"

namespace Tidewell {

Task<> MarketWorkerAiManager::StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  for (LoopPace pace;; co_await pace.Next(token)) {
    if (co_await TryFillContainerAsync(worker, token)) continue;
    token.ThrowIfCancelled();
    co_await worker->MoveToStartPointAsync(token);
    co_await Seconds(WorkerIdleTimeout, token);
  }
}

Task<bool> MarketWorkerAiManager::TryFillContainerAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  std::vector<Ref<MarketStorage>> shelves;
  for (MarketStorage* shelf : _market.Storages())
    if (shelf->CanBeFilledByWorker(*worker)) shelves.emplace_back(shelf);

  // Deliver leftover products first: a worker carries only one kind at a time.
  if (!shelves.empty() && worker->ProductsHolder().ProductsCount() > 0) {
    const Ref<MarketStorage> shelf = Random::Pick(shelves);
    const Reservation reservation(shelf, *worker);
    co_await FillStorage(worker, shelf, token);
    co_return true;
  }
  while (!shelves.empty() && !token.IsCancelled()) {
    const Ref<MarketStorage> shelf = Random::Pick(shelves);
    std::erase(shelves, shelf);
    if (co_await TryFindStorage(worker, shelf, token)) co_return true;
  }
  co_return false;
}

Task<bool> MarketWorkerAiManager::TryFindStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf,
                                                 CancellationToken token) {
  std::vector<Ref<ProductsStorage>> sources;
  for (ProductsStorage* source : _market.StorageProvider().GetStorages(shelf->ProductId()))
    if (source->CanInteractWithWorker(*worker)) sources.emplace_back(source);
  if (sources.empty()) co_return false;

  const Reservation shelfReservation(shelf, *worker);
  co_await FetchProducts(worker, Random::Pick(sources), shelf, token);
  if (token.IsCancelled()) co_return false;
  co_await FillStorage(worker, shelf, token);
  co_return true;
}

Task<> MarketWorkerAiManager::FetchProducts(Ref<WorkerCharacter> worker, Ref<ProductsStorage> source,
                                            Ref<MarketStorage> shelf, CancellationToken token) {
  const Reservation reservation(source, *worker);
  co_await worker->MoveToShopObjectAsync(source, token);
  const int needed = shelf->MaxCapacity() - shelf->FillState();
  for (int i = 0; i < needed && !token.IsCancelled() && source->CanInteractWithWorker(*worker); ++i)
    co_await source->InteractWithWorker(worker, token);
}

Task<> MarketWorkerAiManager::FillStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf,
                                          CancellationToken token) {
  BaseProductsHolder& hands = worker->ProductsHolder();
  for (LoopPace pace; hands.ProductsCount() > 0; co_await pace.Next(token)) {
    co_await worker->MoveToShopObjectAsync(shelf, token);
    while (!token.IsCancelled() && shelf->CanInteractWithWorker(*worker))
      co_await shelf->InteractWithWorker(worker, token);
    if (token.IsCancelled()) co_return;
    if (hands.ProductsCount() > 0) hands.ClearProducts();
  }
}

}  // namespace Tidewell
