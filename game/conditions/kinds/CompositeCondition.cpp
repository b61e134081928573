/*
 * Combines inner conditions into one result. Initialize gets each inner condition from the shared
 * controller, subscribes to those still open and then evaluates them; UpdateState repeats the
 * evaluation whenever one of them changes. Evaluation is held back until the list is complete.
 */
#include "game/conditions/kinds/CompositeCondition.h"

#include "game/conditions/GameConditionsController.h"

namespace Tidewell {

void CompositeCondition::Initialize() {
  for (const auto& data : Data().ConditionsData()) {
    // Null entries are skipped, as they are in the SystemId.
    if (!data) continue;
    const auto condition = _gameConditionsController->GetCondition(*data);
    _innerConditions.push_back(condition);
    // A condition that is already completed stays so and needs no subscription.
    if (!condition->IsCompleted()) {
      LifecycleSubscriptions += condition->IsCompleted().SubscribeToChanges([this](bool) { UpdateState(); });
    } else if (Data().ConditionMatchType() == CompositeConditionData::MatchType::Any) {
      // One completed condition settles Any. _hasAllConditions stays false, so later calls from
      // earlier subscriptions do nothing.
      IsCompletedInternal = true;
      return;
    }
  }
  _hasAllConditions = true;
  // Needed even without changes: All over conditions that are completed already is met now. An
  // empty list completes at once under All and stays open under Any.
  UpdateState();
}

void CompositeCondition::UpdateState() {
  // Without this, All could be met too early: with one of three conditions gathered and completed,
  // all_of would return true.
  if (!_hasAllConditions) return;
  // Inner conditions that the controller has disposed keep their completed value.
  const auto isMet = [](const auto& condition) { return condition->IsCompleted().Get(); };
  IsCompletedInternal = Data().ConditionMatchType() == CompositeConditionData::MatchType::Any
                            ? std::any_of(_innerConditions.begin(), _innerConditions.end(), isMet)
                            : std::all_of(_innerConditions.begin(), _innerConditions.end(), isMet);
}

}  // namespace Tidewell
