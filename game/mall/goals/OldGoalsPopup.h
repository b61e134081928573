#pragma once
#include "game/goals/GoalsHudButtonController.h"
#include "game/goals/GoalsPopup.h"

namespace Tidewell {

// The mall's goals popup. It is loaded as a GoalsPopup, so that the button and the planners share one loader and can't
// open it twice.
class OldGoalsPopup : public GoalsPopup {};

// The mall's goals button.
class OldGoalsHudButtonController : public GoalsHudButtonController {};

}  // namespace Tidewell
