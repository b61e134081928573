#pragma once
#include "game/farm/states/BaseStatesFactory.h"

namespace Tidewell {

class FarmGardenStatesFactory : public BaseStatesFactory {
 public:
  using Super = BaseStatesFactory;

 protected:
  const InstanceMap& DataToInstanceMap() const override;
};

}  // namespace Tidewell
