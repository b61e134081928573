#pragma once
#include "game/conditions/IConditionKinds.h"

namespace Tidewell {

// The conditions that read the saved progress of the farm.
class FarmConditionKinds : public Object, public IConditionKinds {
 public:
  void AddTo(ConditionsFactory& factory) const override;
};

}  // namespace Tidewell
