#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/ShopTypes.h"

// What the shops and the warehouse have in common.
namespace Zolt::Core {
class Panel;
}

namespace Tidewell {

class CameraRigController;
struct IIncomeBonusProvider;
struct IPlayerStatsInfoProvider;
class ShopLevelUpgradeIndicatorView;
class StaffUpgradeIndicatorView;

struct ShopObjectBoughtInfo {
  ShopElementType ElementType = ShopElementType::None;
  std::string OrderId;
};

// The key under which an element's area, fill and money pile are saved: "Burger_Cashbox_1".
std::string GetShopElementId(ShopTypes shopType, ShopElementType elementType, const std::string& orderId);

// The factor on a building's income. The level's bonus is a whole percentage; the others are fractions.
Decimal GetTotalIncomeModifier(Decimal playerBonus, int levelPercent, Decimal managerBonus, Decimal monthlyCardBonus);

// Adds to a building's own bonuses those that all buildings share: the player's and the monthly card's.
class IncomeModifier : public Object {
 public:
  void Construct(IPlayerStatsInfoProvider& playerStatsInfoProvider, IIncomeBonusProvider& monthlyCard);

  // `currency` is what the building earns: Money or Meta. The result is that of GetTotalIncomeModifier.
  Decimal Get(ConsumableCurrencyTypes currency, int levelPercent = 0, Decimal managerBonus = 0) const;
  // Calls `update` after each change of a shared bonus, until `subscriptions` end.
  void SubscribeToChanges(ConsumableCurrencyTypes currency, const std::function<void()>& update,
                          Subscriptions& subscriptions) const;

 private:
  const Property<Decimal>& PlayerBonus(ConsumableCurrencyTypes currency) const;

  const IPlayerStatsInfoProvider* _playerStatsInfoProvider = nullptr;
  const IIncomeBonusProvider* _monthlyCard = nullptr;
};

// Hides both markers until the shown `popup` starts to hide, then gives the camera back to the player. Cancellation
// throws Cancelled and restores nothing, because it means that the building is being disposed.
Task<> HideMarkersWhileShown(Ref<Panel> popup, Ref<CameraRigController> camera,
                             Ref<ShopLevelUpgradeIndicatorView> levelMarker, Ref<StaffUpgradeIndicatorView> staffMarker,
                             CancellationToken token);

}  // namespace Tidewell
