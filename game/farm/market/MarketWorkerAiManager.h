#pragma once
#include "game/farm/staff/BaseWorkerAiManager.h"

namespace Tidewell {

class MarketGallery;
class MarketStorage;
class ProductsStorage;

// Market hands fill shelves from the farm's piles.
class MarketWorkerAiManager : public BaseWorkerAiManager {
 public:
  explicit MarketWorkerAiManager(const MarketGallery& market) : _market(market) {}

 protected:
  Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) override;

 private:
  // One shelf. False if there was nothing to do.
  Task<bool> TryFillContainerAsync(Ref<WorkerCharacter> worker, CancellationToken token);
  // Fetches what that shelf needs, and brings it. False if there is nothing to fetch.
  Task<bool> TryFindStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf, CancellationToken token);
  // As much as the shelf has room for, if he can carry it.
  Task<> FetchProducts(Ref<WorkerCharacter> worker, Ref<ProductsStorage> source, Ref<MarketStorage> shelf,
                       CancellationToken token);
  // Brings what the worker carries. What doesn't fit is thrown away.
  Task<> FillStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf, CancellationToken token);

  const MarketGallery& _market;
};

}  // namespace Tidewell
