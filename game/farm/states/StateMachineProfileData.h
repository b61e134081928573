#pragma once
#include "engine/core/DateTime.h"
#include "game/Game.h"

namespace Tidewell {

// Saved position of a StateMachine.
struct StateMachineProfileData {
  FIELDS(StateMachineProfileData);
  int LastActiveStateIndex = 0;
  std::optional<DateTime> LastStateChangeDate;
};

}  // namespace Tidewell
