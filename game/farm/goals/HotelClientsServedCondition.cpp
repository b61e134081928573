/*
 * Follows the hotel's count of served clients in the goals profile towards the authored target.
 */
#include "game/farm/goals/HotelClientsServedCondition.h"

#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void HotelClientsServedCondition::Initialize() {
  FollowToTarget(_goalsProfile->GetClientServedRx(HotelClientsServedConditionData::HotelGalleryId));
}

}  // namespace Tidewell
