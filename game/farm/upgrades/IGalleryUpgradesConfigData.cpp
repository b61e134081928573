/*
 * Describes the config fields of a single upgrade level, of which only the advertisement count may
 * be left out.
 */
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"

namespace Tidewell {

void GalleryStatUpgradeData::DescribeFields(FieldList<GalleryStatUpgradeData>& f) {
  FIELD(_upgradeValue).Required().Tip("absolute value at this level, not an increment");
  FIELD(_coinsPrice).Range(0, 2e9).Required().Tip("in Money");
  FIELD(_rewardsCount).Range(0, 100).Tip("advertisements that buy the level instead; 0 disables that");
}

}  // namespace Tidewell
