#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"

namespace Tidewell {

void GalleryStatUpgradeData::DescribeFields(FieldList<GalleryStatUpgradeData>& f) {
  FIELD(_upgradeValue).Required().Tip("the whole value at this level, not what is added");
  FIELD(_coinsPrice).Range(0, 2e9).Required().Tip("in Money");
  FIELD(_rewardsCount).Range(0, 100).Tip("advertisements that buy it instead; 0: none do");
}

}  // namespace Tidewell
