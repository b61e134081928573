#include "game/tutorials/TutorialTask.h"

#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {
void TutorialTask::Construct(GameConditionsController& conditions, CurrencyStorage& currencyStorage) {
  _conditions = &conditions;
  _currencyStorage = &currencyStorage;
}

bool TutorialTask::IsDone() const {
  if (_doneWhen && _conditions->ObserveCondition(*_doneWhen)) return true;
  return !_leadsTo.empty() &&
         std::ranges::all_of(_leadsTo, [this](const auto& object) { return HasNothingToWaitFor(*object); });
}

bool TutorialTask::HasNothingToWaitFor(const SceneObject& object) const {
  if (const auto* task = object.Get<TutorialTask>(); task && task != this && task->IsDone()) return true;
  bool hasWait = false;
  for (const auto& step : CollectTutorialSteps(object)) {
    const std::optional<bool> isFulfilled = step->IsFulfilled();
    if (isFulfilled == false) return false;
    hasWait |= isFulfilled.has_value();
  }
  return hasWait;
}

// While a price is being paid, it has already fallen by what the balance still shows.
bool TutorialTask::IsTooDear() const { return _currencyStorage->GetSpendableValue(_currency) < Price(); }

bool TakeRewardTutorialTask::IsDone() const { return _goals->GoalsTakedRewards.Count() > 0; }

}  // namespace Tidewell
