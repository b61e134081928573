#pragma once
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

// Keeps its object inactive until the condition is met for the first time.
class ConditionalObject : public Component {
 public:
  FIELDS(ConditionalObject) { FIELD(_condition).Required(); }
  void Construct(GameConditionsController& conditions) { _conditions = &conditions; }
  void Created() override {
    Owner().SetActive(false);
    _conditionMet = WhenTrue(_conditions->ObserveCondition(*_condition), [this] { Owner().SetActive(true); });
  }

 private:
  std::unique_ptr<BaseStaticConditionData> _condition;
  GameConditionsController* _conditions = nullptr;
  Subscription _conditionMet;
};

}  // namespace Tidewell
