#pragma once
#include "game/Game.h"

namespace Tidewell {

// The parameters of a condition. Data with the same SystemId shares one condition instance.
struct IConditionData {
  virtual ~IConditionData() = default;
  virtual const std::string& SystemId() const = 0;
};

}  // namespace Tidewell
