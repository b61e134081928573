#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

class GameConditionsController;

// Combines conditions with Any or All. The inner ones come from GameConditionsController and are shared.
class CompositeCondition : public BaseCondition<CompositeConditionData> {
 public:
  void Construct(GameConditionsController& gameConditionsController) {
    _gameConditionsController = &gameConditionsController;
  }

 protected:
  void Initialize() override;
  void DisposeInternal() override { _innerConditions.clear(); }
  std::string GetDescription() const override { return "CompositeCondition"; }

 private:
  void UpdateState();

  GameConditionsController* _gameConditionsController = nullptr;
  std::vector<Ref<IReadOnlyCondition>> _innerConditions;
  bool _hasAllConditions = false;
};

}  // namespace Tidewell
