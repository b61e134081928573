#include "game/mall/conditions/ConditionDescriptionsConfig.h"

namespace Tidewell {

void BuildingShopConditionDescriptionInfo::DescribeFields(FieldList<BuildingShopConditionDescriptionInfo>& f) {
  CONFIG_FIELD(Format).Required().Tip("{0}: the shop's title");
  CONFIG_FIELD(IndividualTextByShops);
}

const IndividualTextByShop* BuildingShopConditionDescriptionInfo::FindIndividualText(ShopTypes shopType) const {
  const auto found = std::ranges::find(IndividualTextByShops, shopType, &IndividualTextByShop::ShopType);
  return found == IndividualTextByShops.end() ? nullptr : &*found;
}

}  // namespace Tidewell
