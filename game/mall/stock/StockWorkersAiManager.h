#pragma once
#include "game/mall/staff/BaseWorkersAiManager.h"

namespace Tidewell {

class GateOrderController;

// The warehouse as its workers see it.
struct IStockObjectProvider : IShopObjectsProvider {
  virtual std::vector<GateOrderController*> GateOrderControllers() const = 0;
};

// Drives the warehouse's workers: they fill the trucks' orders first, and then the containers of the packing tables.
class StockWorkersAiManager : public BaseWorkersAiManager {
 public:
  // `stock` must stay alive until Dispose.
  explicit StockWorkersAiManager(const IStockObjectProvider& stock);

 private:
  struct Delivery {
    Ref<GateOrderController> Gate;
    Ref<BaseShopObject> Source;
    int Count = 0;
  };

  Task<bool> DoWork(Ref<WorkerCharacter> worker, CancellationToken token) override;
  // Returns true if a delivery was attempted, whatever came of it.
  Task<bool> TryFillGates(Ref<WorkerCharacter> worker, CancellationToken token);
  std::optional<Delivery> TryGetDataToFillGate(const WorkerCharacter& worker) const;
  Task<> DoFillOrderByWorker(Ref<WorkerCharacter> worker, Delivery delivery, CancellationToken token);
  Task<bool> TryFillContainerAsync(Ref<WorkerCharacter> worker, CancellationToken token);

  const IStockObjectProvider& _stock;
};

}  // namespace Tidewell
