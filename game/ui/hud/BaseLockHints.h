#pragma once
#include "game/ui/hud/ILockHints.h"

namespace Tidewell {

class GameConditionsController;

// Words the conditions that all modes share. A composite is worded by its first unmet part that has words.
class BaseLockHints : public Object, public ILockHints {
 public:
  void Construct(GameConditionsController& conditionsController) { _conditionsController = &conditionsController; }
  std::string GetHint(const BaseStaticConditionData& condition) const final;

 private:
  virtual std::string GetModeHint(const BaseStaticConditionData& condition) const = 0;

  GameConditionsController* _conditionsController = nullptr;
};

}  // namespace Tidewell
