#pragma once
#include "game/farm/states/BaseStatesFactory.h"

namespace Tidewell {

// Creates the states of animals from their authored data.
class AnimalStatesFactory : public BaseStatesFactory {
 public:
  using Super = BaseStatesFactory;

 protected:
  const InstanceMap& DataToInstanceMap() const override;
};

}  // namespace Tidewell
