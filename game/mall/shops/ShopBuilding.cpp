#include "game/mall/shops/ShopBuilding.h"

#include "framework/ui/Panel.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"
#include "game/mall/upgrades/ShopLevelViews.h"

namespace Tidewell {

std::string GetShopElementId(ShopTypes shopType, ShopElementType elementType, const std::string& orderId) {
  return Format("{0}_{1}_{2}", shopType, elementType, orderId);
}

Decimal GetTotalIncomeModifier(Decimal playerBonus, int levelPercent, Decimal managerBonus, Decimal monthlyCardBonus) {
  return (1 + playerBonus + Decimal(levelPercent) / 100 + managerBonus) * (1 + monthlyCardBonus);
}

Task<> HideMarkersWhileShown(Ref<Panel> popup, Ref<CameraRigController> camera,
                             Ref<ShopLevelUpgradeIndicatorView> levelMarker, Ref<StaffUpgradeIndicatorView> staffMarker,
                             CancellationToken token) {
  levelMarker->SetForceHide(true);
  staffMarker->ForceHideNotification(true);
  co_await popup->State().WaitFor(PanelState::Hiding, token);
  camera->FocusToPlayer();
  levelMarker->SetForceHide(false);
  staffMarker->ForceHideNotification(false);
}

}  // namespace Tidewell
