/*
 * Answers two questions for the steps: when their goal is met, and whether the player still lacks
 * the money. Construct must run first, as both answers come from the services it stores.
 */
#include "game/tutorials/TutorialTask.h"

#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {

void TutorialTask::Construct(GameConditionsController& conditions, CurrencyStorage& currencyStorage) {
  _conditions = &conditions;
  _currencyStorage = &currencyStorage;
}

Subscription TutorialTask::WhenDone(std::function<void()> action) const {
  // Without a condition the action never runs.
  if (!_doneWhen) return {};
  return _conditions->ObserveCondition(*_doneWhen).Subscribe([action = std::move(action)](bool isDone) {
    // Each true value runs the action, not just the first.
    if (isDone) action();
  });
}

bool TutorialTask::IsTooDear() const {
  return !_currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, _price);
}

}  // namespace Tidewell
