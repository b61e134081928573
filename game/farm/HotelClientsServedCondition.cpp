/*
 * Ties the condition's progress to the goals profile's count of clients served at HotelGalleryId.
 */
#include "game/farm/HotelClientsServedCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void HotelClientsServedCondition::Initialize() {
  FollowToTarget(_goalsProfile->GetClientServedRx(HotelClientsServedConditionData::HotelGalleryId));
}

}  // namespace Tidewell
