#pragma once
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;
class PurchasableObjectBlockersHelper;

// Takes the maximum over the current farm's purchasable objects that are not blocked, bought or not.
class FarmMaxPurchaseZonePriceService : public Object, public MaxPurchaseZonePriceService {
 public:
  void Construct(FarmLevelsConfigProviderService& levelConfigs, PurchasableObjectBlockersHelper& blockersHelper);

  int GetMaxPurchaseZonePrice(ConsumableCurrencyTypes currencyType) const override;

 private:
  const FarmLevelsConfigProviderService* _levelConfigs = nullptr;
  const PurchasableObjectBlockersHelper* _blockersHelper = nullptr;
};

}  // namespace Tidewell
