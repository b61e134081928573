#pragma once
#include "game/Game.h"

namespace Tidewell {

// What a condition asks for. Whoever asks for the same id shares one live condition.
struct IConditionData {
  virtual ~IConditionData() = default;
  virtual const std::string& SystemId() const = 0;
};

}  // namespace Tidewell
