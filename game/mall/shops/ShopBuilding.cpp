#include "game/mall/shops/ShopBuilding.h"

#include "framework/ui/Panel.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/economy/currency/IIncomeBonusProvider.h"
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

void IncomeModifier::Construct(IPlayerStatsInfoProvider& playerStatsInfoProvider, IIncomeBonusProvider& monthlyCard) {
  _playerStatsInfoProvider = &playerStatsInfoProvider;
  _monthlyCard = &monthlyCard;
}

const Property<Decimal>& IncomeModifier::PlayerBonus(ConsumableCurrencyTypes currency) const {
  return currency == ConsumableCurrencyTypes::Meta ? _playerStatsInfoProvider->RxCurrentMetaIncomeBonusPercent()
                                                   : _playerStatsInfoProvider->RxCurrentIncomeBonusPercent();
}

Decimal IncomeModifier::Get(ConsumableCurrencyTypes currency, int levelPercent, Decimal managerBonus) const {
  return GetTotalIncomeModifier(PlayerBonus(currency), levelPercent, managerBonus,
                                _monthlyCard->GetIncomeBonusPercent(currency));
}

void IncomeModifier::SubscribeToChanges(ConsumableCurrencyTypes currency, const std::function<void()>& update,
                                        Subscriptions& subscriptions) const {
  subscriptions += PlayerBonus(currency).SubscribeToChanges([update](Decimal) { update(); });
  subscriptions += _monthlyCard->RxHasIncomeBonus().SubscribeToChanges([update](bool) { update(); });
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
