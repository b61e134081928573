/*
 * Hands FollowToTarget() the profile's accumulated amount of the currency that the condition's
 * data names.
 */
#include "game/conditions/CurrencyAccumulatedCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void CurrencyAccumulatedCondition::Initialize() {
  FollowToTarget(_goalsProfile->GetAccumulatedCurrencyRx(Data().TypeCurrency()));
}

}  // namespace Tidewell
