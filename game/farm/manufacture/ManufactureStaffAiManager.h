#pragma once
#include "game/farm/staff/BaseWorkerAiManager.h"

namespace Tidewell {

struct IManufactureObjectsProvider;
class ManufactureConverterLoadZone;
struct ManufactureWorkersAiConfigData;

// The loop of a manufacture's workers: fill converters while possible, otherwise work a product source, otherwise rest.
// Reservations and the tool in hand are released however a task ends. Cancellation throws Cancelled.
class ManufactureStaffAiManager : public BaseWorkerAiManager {
 public:
  ManufactureStaffAiManager(const IManufactureObjectsProvider& objectsProvider,
                            const ManufactureWorkersAiConfigData& config)
      : _objectsProvider(objectsProvider), _config(config) {}

  // Carries one load from the source storage to a random converter with room. False if there was nothing to do.
  Task<bool> TryFindConvertersToFillWithProducts(Ref<WorkerCharacter> worker, CancellationToken token);
  // Takes a random number of products from a random source. False if no source can be worked.
  Task<bool> TryFindProductSourceToGetProductsFrom(Ref<WorkerCharacter> worker, CancellationToken token);

 protected:
  Task<> StartWorkerAiCycleAsync(Ref<WorkerCharacter> worker, CancellationToken token) override;

 private:
  Task<> FetchProducts(Ref<WorkerCharacter> worker, Ref<ManufactureConverterLoadZone> zone, CancellationToken token);
  // What does not fit goes back to the source storage.
  Task<> LoadProducts(Ref<WorkerCharacter> worker, Ref<ManufactureConverterLoadZone> zone, CancellationToken token);

  const IManufactureObjectsProvider& _objectsProvider;
  const ManufactureWorkersAiConfigData& _config;
};

}  // namespace Tidewell
