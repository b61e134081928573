#include "game/interactive/purchase/PurchaseAreasRegister.h"

#include "framework/core/network/InternetTime.h"
#include "game/farm/level/PlayerProgressProfile.h"

namespace Tidewell {

void PurchaseAreasRegister::RegisterActivatePurchasing(BasePurchaseArea& area) {
  const std::string& id = area.PurchasableObjectId();
  auto& openSince = _playerProgressProfile->TimeActivatePurchasingNotBoughtPurchaseArea;
  if (!_activatePurchasingPurchaseAreas.Contains(id)) _activatePurchasingPurchaseAreas.Set(id, area);
  if (!openSince.Contains(id)) openSince.Set(id, InternetTime::UtcNow());
}

void PurchaseAreasRegister::UnregisterActivatePurchasing(BasePurchaseArea& area) {
  _playerProgressProfile->TimeActivatePurchasingNotBoughtPurchaseArea.Remove(area.PurchasableObjectId());
  _activatePurchasingPurchaseAreas.Remove(area.PurchasableObjectId());
}

bool PurchaseAreasRegister::TryGetLastOpenPurchaseArea(BasePurchaseArea*& area) const {
  area = nullptr;
  const DateTime* latest = nullptr;
  for (const auto& [id, time] : _playerProgressProfile->TimeActivatePurchasingNotBoughtPurchaseArea) {
    const auto* open = _activatePurchasingPurchaseAreas.Find(id);
    if (!open || (latest && time <= *latest)) continue;
    latest = &time;
    area = open->Get();
  }
  return area != nullptr;
}

}  // namespace Tidewell
