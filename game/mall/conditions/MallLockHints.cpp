/*
 * Turns an unlock condition into a short text for the player by testing its concrete type, and
 * returns an empty string for a type it does not word. Construct must run first, because the
 * purchase-count branch reads zones through _configs, which starts as null.
 */
#include "game/mall/conditions/MallLockHints.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"

namespace Tidewell {

std::string MallLockHints::GetModeHint(const BaseStaticConditionData& condition) const {
  if (const auto* count = dynamic_cast<const ShopObjectsCountByShopZoneIdConditionData*>(&condition)) {
    // The zones are listed in the order in which they open.
    const auto& zones = _configs->BuyShopZonesConfig().ZonesModels;
    // The position in the list plus one gives the shop number: the second listed zone is "shop
    // number 2".
    const auto number = std::ranges::find(zones, count->ShopZoneId(), &BuyShopZoneModel::ID) - zones.begin() + 1;
    const std::string shop = number == 1 ? "your first shop" : Format("shop number {0}", number);
    // A target of 1 in the first zone gives "Opens with your first shop"; a target of 5 in the
    // second gives the wording with the count.
    if (count->TargetObjectsCount() <= 1) return "Opens with " + shop;
    return Format("Opens after {0} purchases\nin {1}", count->TargetObjectsCount(), shop);
  }
  if (const auto* object = dynamic_cast<const ShopObjectPurchasedConditionData*>(&condition))
    return object->ProvideCustomDescription() ? object->ConditionDescription() : "";
  if (dynamic_cast<const LevelsPassedConditionData*>(&condition)) return "Opens in a later mall";
  return {};
}

}  // namespace Tidewell
