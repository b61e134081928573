/*
 * Tracks open purchase areas in memory and their opening times in the level progress. The saved
 * times decide which registered area opened last.
 */
#include "game/interactive/purchase/PurchaseAreasRegister.h"

#include "framework/core/network/InternetTime.h"
#include "game/foundation/saves/ILevelProgress.h"

namespace Tidewell {

void PurchaseAreasRegister::RegisterActivatePurchasing(IOpenPurchaseArea& area) {
  const std::string& id = area.PurchasableObjectId();
  auto& openSince = _levelProgress->GetPurchaseAreaOpeningTimes();
  if (!_activatePurchasingPurchaseAreas.Contains(id)) _activatePurchasingPurchaseAreas.Set(id, area);
  // Keeps a time that is already saved, so registering again after loading does not make an old
  // area the newest.
  if (!openSince.Contains(id)) openSince.Set(id, InternetTime::UtcNow());
}

void PurchaseAreasRegister::UnregisterActivatePurchasing(IOpenPurchaseArea& area) {
  // Forgets the time too, so an area that opens again counts as new.
  _levelProgress->GetPurchaseAreaOpeningTimes().Remove(area.PurchasableObjectId());
  _activatePurchasingPurchaseAreas.Remove(area.PurchasableObjectId());
}

bool PurchaseAreasRegister::TryGetLastOpenPurchaseArea(IOpenPurchaseArea*& area) const {
  area = nullptr;
  const DateTime* latest = nullptr;
  for (const auto& [id, time] : _levelProgress->GetPurchaseAreaOpeningTimes()) {
    const auto* open = _activatePurchasingPurchaseAreas.Find(id);
    // Skips saved times whose area is not registered now. On equal times the earlier entry wins.
    if (!open || (latest && time <= *latest)) continue;
    latest = &time;
    area = open->Get();
  }
  return area != nullptr;
}

}  // namespace Tidewell
