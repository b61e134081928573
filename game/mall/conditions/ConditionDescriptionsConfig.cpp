/*
 * Finds a shop type's own text by linear search; the first match wins, and the pointer leads into
 * the config's list.
 */
#include "game/mall/conditions/ConditionDescriptionsConfig.h"

namespace Tidewell {

const IndividualTextByShop* BuildingShopConditionDescriptionInfo::FindIndividualText(ShopTypes shopType) const {
  const auto found = std::ranges::find(IndividualTextByShops, shopType, &IndividualTextByShop::ShopType);
  return found == IndividualTextByShops.end() ? nullptr : &*found;
}

}  // namespace Tidewell
