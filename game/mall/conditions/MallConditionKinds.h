#pragma once
#include "game/conditions/IConditionKinds.h"

namespace Tidewell {

// The conditions that read the saved progress of the mall. They need only save sections and configuration, so they can
// be evaluated on the map too.
class MallConditionKinds : public Object, public IConditionKinds {
 public:
  void AddTo(ConditionsFactory& factory) const override;
};

}  // namespace Tidewell
