#pragma once
#include "engine/core/DateTime.h"
#include "game/Game.h"

namespace Tidewell {

// In which phase something is that lives through the same phases again and again, and since when.
struct StateMachineProfileData {
  FIELDS(StateMachineProfileData);
  int LastActiveStateIndex = 0;
  std::optional<DateTime> LastStateChangeDate;
};

}  // namespace Tidewell
