#include "game/mall/saves/CurrentShopProgressProfile.h"

namespace Tidewell {

void CurrentShopProgressProfile::ClearLevelData() {
  CurrentShopCashboxProgress.Clear();
  CurrentShopContainersProgress.Clear();
  CurrentShopStaffProgress.Clear();
  CurrentShopGeneratorProgress.Clear();
  CurrentShopIntermediateProgress.Clear();
  CurrentShopFoodTruckConverterProgress.Clear();
}

}  // namespace Tidewell
