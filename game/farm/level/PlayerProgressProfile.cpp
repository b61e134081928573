#include "game/farm/level/PlayerProgressProfile.h"

#include "framework/core/network/InternetTime.h"

namespace Tidewell {

PlayerProgressProfile::PlayerProgressProfile() : LocationPlayedTimeInfo(0, InternetTime::UtcNow()) {}

void PlayerProgressProfile::ClearLevelData() {
  TimeActivatePurchasingNotBoughtPurchaseArea.Clear();
  InteractiveObjectsFillStates.Clear();
  ObjectsPurchaseProgress.Clear();
  RxBoughtObjects.Clear();
  GalleriesProgress.Clear();
}

}  // namespace Tidewell
