#include "game/farm/purchase/FarmMaxPurchaseZonePriceService.h"

#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"

namespace Tidewell {

void FarmMaxPurchaseZonePriceService::Construct(FarmLevelsConfigProviderService& levelConfigs,
                                                PurchasableObjectBlockersHelper& blockersHelper) {
  _levelConfigs = &levelConfigs;
  _blockersHelper = &blockersHelper;
}

int FarmMaxPurchaseZonePriceService::GetMaxPurchaseZonePrice(ConsumableCurrencyTypes currencyType) const {
  int highest = 0;
  for (const PurchasableObjectConfigModel& object : _levelConfigs->PurchasableObjectsConfig().PurchasableObjects()) {
    if (_blockersHelper->IsObjectBlocked(object)) continue;
    const auto& costs = object.CostData.CurrencyCosts;
    const auto cost = std::ranges::find(costs, currencyType, &PurchaseAreaCurrencyCostConfigData::CurrencyType);
    if (cost != costs.end()) highest = std::max(highest, cost->Amount);
  }
  return highest;
}

}  // namespace Tidewell
