#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct IndividualTextByShop {
  FIELDS(IndividualTextByShop) {
    FIELD(ShopType).Name("_shopTypes");
    CONFIG_FIELD(Description).Required();
  }
  ShopTypes ShopType = ShopTypes::None;
  std::string Description;
};

struct BuildingShopConditionDescriptionInfo {
  FIELDS(BuildingShopConditionDescriptionInfo) {
    CONFIG_FIELD(Format).Required().Tip("{0}: the shop's title");
    CONFIG_FIELD(IndividualTextByShops);
  }
  // {0} is the shop's title.
  std::string Format;
  std::vector<IndividualTextByShop> IndividualTextByShops;

  // The text that replaces Format for this shop; null if there is none.
  const IndividualTextByShop* FindIndividualText(ShopTypes shopType) const;
};

// The texts that describe conditions to the player.
struct ConditionDescriptionsConfig {
  FIELDS(ConditionDescriptionsConfig) { CONFIG_FIELD(BuildingShopObjectsConditionDescriptionInfo).Required(); }
  BuildingShopConditionDescriptionInfo BuildingShopObjectsConditionDescriptionInfo;
};

}  // namespace Tidewell
