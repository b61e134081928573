#include "game/farm/HotelClientsServedCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void HotelClientsServedCondition::Initialize() {
  CompleteAt(TargetProgress(), _goalsProfile->GetClientServedRx(HotelClientsServedConditionData::HotelGalleryId),
             _currentProgress);
}

}  // namespace Tidewell
