#include "game/mall/conditions/ConditionDescriptionsConfig.h"

namespace Tidewell {

void BuildingShopConditionDescriptionInfo::DescribeFields(FieldList<BuildingShopConditionDescriptionInfo>& f) {
  FIELD(_format).Required().Tip("{0}: the shop's title");
  FIELD(_individualTextByShops);
}

const IndividualTextByShop* BuildingShopConditionDescriptionInfo::FindIndividualText(ShopTypes shopType) const {
  const auto found = std::ranges::find(_individualTextByShops, shopType, &IndividualTextByShop::ShopType);
  return found == _individualTextByShops.end() ? nullptr : &*found;
}

}  // namespace Tidewell
