#pragma once
#include "game/farm/staff/BaseWorkerAiManager.h"

namespace Tidewell {

class MarketGallery;
class MarketStorage;
class ProductsStorage;

// AI of the market workers: they carry products from ProductsStorages to MarketStorages.
class MarketWorkerAiManager : public BaseWorkerAiManager {
 public:
  explicit MarketWorkerAiManager(const MarketGallery& market) : _market(market) {}

 protected:
  Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) override;

 private:
  // Restocks one random MarketStorage. False if there was nothing to do.
  Task<bool> TryFillContainerAsync(Ref<WorkerCharacter> worker, CancellationToken token);
  // Fetches products for `shelf` and delivers them. False if no ProductsStorage has any.
  Task<bool> TryFindStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf, CancellationToken token);
  // Takes as many products as `shelf` has space for, up to the worker's capacity.
  Task<> FetchProducts(Ref<WorkerCharacter> worker, Ref<ProductsStorage> source, Ref<MarketStorage> shelf,
                       CancellationToken token);
  // Delivers the carried products and discards those that do not fit.
  Task<> FillStorage(Ref<WorkerCharacter> worker, Ref<MarketStorage> shelf, CancellationToken token);

  const MarketGallery& _market;
};

}  // namespace Tidewell
