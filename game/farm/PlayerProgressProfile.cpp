/*
 * Starts the played time at zero from the current UTC time, and empties the progress made on a
 * farm.
 */
#include "game/farm/PlayerProgressProfile.h"

#include "framework/core/InternetTime.h"

namespace Tidewell {

PlayerProgressProfile::PlayerProgressProfile() : LocationPlayedTimeInfo(0, InternetTime::UtcNow()) {}

// LocationPlayedTimeInfo is not touched here.
void PlayerProgressProfile::ClearLevelData() {
  TimeActivatePurchasingNotBoughtPurchaseArea.Clear();
  InteractiveObjectsFillStates.Clear();
  ObjectsPurchaseProgress.Clear();
  RxBoughtObjects.Clear();
  GalleriesProgress.Clear();
}

}  // namespace Tidewell
