#include "game/mall/purchase/OldPurchaseArea.h"

#include "game/interactive/purchase/GrowInAnimation.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void OldPurchaseArea::Initialize(bool isPurchased, const std::string& uniqueId) {
  if (std::exchange(_initialized, true)) return;
  _uniqueId = uniqueId;
  Owner().SetActive(true);
  UpdatePurchaseState(isPurchased);
  InnerInitialize();
  if (isPurchased) return;
  InternalActivatePurchasing();
  GrowInAnimation::Play(*_noActiveState);
}

void OldPurchaseArea::UpdatePurchaseState(bool isPurchased) {
  if (isPurchased) {
    UnSubscribeFromTriggerEvents();
    InternalDeactivatePurchasing();
  } else {
    SubscribeToTriggerEvents();
  }
  if (_activeState) _activeState->SetActive(isPurchased);
  _noActiveState->SetActive(!isPurchased);
  _isPurchased = isPurchased;  // set last: subscribers initialize the sold object
}

void OldPurchaseArea::OnAreaBoughtInternal() {
  VfxController().ShowCreateObjectVfx(SoldObject().Position(), SoldObject().Rotation(), _createObjectVfxType);
  UpdatePurchaseState(true);
}

OrderedMap<std::string, int>& OldPurchaseArea::ProgressCollection() const { return Profile().ZonesPurchaseProgress; }

MoneyOperationMetaInfoModel OldPurchaseArea::GetMoneyOperationInfo() const {
  return {"Buy shop zone", ProgressId(), InitialPos()};
}

}  // namespace Tidewell
