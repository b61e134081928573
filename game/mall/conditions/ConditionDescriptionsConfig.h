#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

class IndividualTextByShop {
 public:
  FIELDS(IndividualTextByShop);
  ShopTypes ShopType() const { return _shopTypes; }
  const std::string& Description() const { return _description; }

 private:
  ShopTypes _shopTypes = ShopTypes::None;
  std::string _description;
};

class BuildingShopConditionDescriptionInfo {
 public:
  FIELDS(BuildingShopConditionDescriptionInfo);
  // {0} is the shop's title.
  const std::string& Format() const { return _format; }
  // The text that replaces Format() for this shop; null if there is none.
  const IndividualTextByShop* FindIndividualText(ShopTypes shopType) const;

 private:
  std::string _format;
  std::vector<IndividualTextByShop> _individualTextByShops;
};

// The texts that describe conditions to the player.
class ConditionDescriptionsConfig {
 public:
  FIELDS(ConditionDescriptionsConfig);
  const BuildingShopConditionDescriptionInfo& BuildingShopObjectsConditionDescriptionInfo() const {
    return _buildingShopObjectsConditionDescriptionInfo;
  }

 private:
  BuildingShopConditionDescriptionInfo _buildingShopObjectsConditionDescriptionInfo;
};

}  // namespace Tidewell
