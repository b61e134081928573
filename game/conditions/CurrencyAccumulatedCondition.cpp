#include "game/conditions/CurrencyAccumulatedCondition.h"

#include "game/farm/GoalsProfile.h"

namespace Tidewell {

void CurrencyAccumulatedCondition::Initialize() {
  CompleteAt(TargetProgress(), _goalsProfile->GetAccumulatedCurrencyRx(Data().TypeCurrency()), _currentProgress);
}

}  // namespace Tidewell
