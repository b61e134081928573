#include "game/foundation/saves/PlayerUpgradesSaveData.h"

namespace Tidewell {

void PlayerUpgradesSaveData::DescribeFields(FieldList<PlayerUpgradesSaveData>& f) {
  FIELD(MovementSpeedProgress);
  FIELD(ProductsCapacityProgress);
  FIELD(BanknotePackCostProgress);
}

}  // namespace Tidewell
