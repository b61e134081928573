#pragma once
#include "game/mall/staff/BaseWorkersAiManager.h"

namespace Tidewell {

// The workers of a shop: in each cycle they fill a container, clean dirty objects and throw the trash away.
class ShopWorkersAiManager : public BaseWorkersAiManager {
 public:
  explicit ShopWorkersAiManager(const IShopObjectsProvider& shop)
      : BaseWorkersAiManager(shop, "ShopWorkersAiManager") {}

 protected:
  Task<bool> DoWork(Ref<WorkerCharacter> worker, CancellationToken token) override;

 private:
  Task<bool> TryFindProductContainerToFillAsync(Ref<WorkerCharacter> worker, CancellationToken token);
  Task<bool> TryFindDirtObjectToCleanAsync(Ref<WorkerCharacter> worker, CancellationToken token);
  Task<bool> TryThrowTrashAsync(Ref<WorkerCharacter> worker, CancellationToken token);
};

}  // namespace Tidewell
