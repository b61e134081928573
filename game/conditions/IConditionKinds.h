#pragma once
#include "game/conditions/ICondition.h"
#include "game/foundation/util/BaseDataToInstanceFactory.h"

namespace Tidewell {

// Creates the live condition for a condition record.
class ConditionsFactory : public BaseDataToInstanceFactory<IConditionData, ICondition> {
 public:
  using BaseDataToInstanceFactory::BaseDataToInstanceFactory;
  using BaseDataToInstanceFactory::Map;
};

// The kinds of condition that one mode contributes. Bound in the boot container, so every module can evaluate them.
struct IConditionKinds {
  virtual ~IConditionKinds() = default;
  virtual void AddTo(ConditionsFactory& factory) const = 0;
};

}  // namespace Tidewell
