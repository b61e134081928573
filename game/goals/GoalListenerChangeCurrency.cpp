/*
 * Listens to currency changes from Initialize until Dispose and sums up what was earned.
 */
#include "game/goals/GoalListenerChangeCurrency.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void GoalListenerChangeCurrency::Construct(CurrencyStorage& currencyStorage, GoalsProfile& goalsProfile) {
  _currencyStorage = &currencyStorage;
  _goalsProfile = &goalsProfile;
}

void GoalListenerChangeCurrency::Initialize() {
  _changes = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    // Widened first, so the difference of two ints can't overflow.
    const std::int64_t earned = std::int64_t(change.NewValue()) - change.OldValue();
    if (earned <= 0) return;
    auto& total = _goalsProfile->GetAccumulatedCurrencyRx(change.Type());
    // Stops at the int maximum instead of wrapping: 2147483600 + 100 is stored as 2147483647.
    total = static_cast<int>(std::min<std::int64_t>(total + earned, INT32_MAX));
  });
}

}  // namespace Tidewell
