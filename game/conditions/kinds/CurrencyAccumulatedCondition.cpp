/*
 * Follows the profile's accumulated amount of the chosen currency up to the target from the data.
 */
#include "game/conditions/kinds/CurrencyAccumulatedCondition.h"

#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void CurrencyAccumulatedCondition::Initialize() {
  FollowToTarget(_goalsProfile->GetAccumulatedCurrencyRx(Data().TypeCurrency()));
}

}  // namespace Tidewell
