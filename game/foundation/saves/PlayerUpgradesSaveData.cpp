/*
 * Describes the three upgrade counters as named fields, each marked as not allowed to go negative.
 */
#include "game/foundation/saves/PlayerUpgradesSaveData.h"

namespace Tidewell {

void PlayerUpgradesSaveData::DescribeFields(FieldList<PlayerUpgradesSaveData>& f) {
  FIELD(MovementSpeedProgress).NonNegative();
  FIELD(ProductsCapacityProgress).NonNegative();
  FIELD(BanknotePackCostProgress).NonNegative();
}

}  // namespace Tidewell
