#include "game/mall/purchase/OldShopPurchaseZone.h"

#include "engine/ui/widgets/Label.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void OldShopPurchaseZone::DescribeFields(FieldList<OldShopPurchaseZone>& f) {
  f.Base<OldBasePurchaseArea>();
  FIELD(_zoneId).Required();
  FIELD(_shopRotation).Tip("degrees, relative to the shops' parent");
  FIELD(_shopPosition).Required();
  FIELD(_sign).Tip("on the plot");
  FIELD(_signWhenOpen).Tip("what the sign says once the plot can be bought");
}

void OldShopPurchaseZone::Initialize() {
  Owner().SetActive(false);
  _isActive = false;
  SubscribeToTriggerEvents();
  InnerInitialize();
}

void OldShopPurchaseZone::Dispose() {
  UnSubscribeFromTriggerEvents();
  _rxShopBought.Dispose();
}

void OldShopPurchaseZone::SetActiveState(bool isActive) {
  if (std::exchange(_isActive, isActive) == isActive || !IsAlive()) return;
  if (isActive)
    InternalActivatePurchasing();
  else
    InternalDeactivatePurchasing();
  Owner().SetActive(isActive);
  if (isActive && _sign) _sign->SetText(_signWhenOpen);
}

void OldShopPurchaseZone::OnAreaBoughtInternal() {
  // The player may close the choice of shops, so hints must still find the plot.
  if (_isActive) InternalActivatePurchasing();
  _rxShopBought.Send({_zoneId, ShopPosition(), _shopRotation});
}

OrderedMap<std::string, int>& OldShopPurchaseZone::ProgressCollection() const { return Profile().ShopPurchaseProgress; }

MoneyOperationMetaInfoModel OldShopPurchaseZone::GetMoneyOperationInfo() const {
  return {"Buy shop", EnumName(_zoneId), InitialPos()};
}

}  // namespace Tidewell
