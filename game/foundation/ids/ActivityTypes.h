#pragma once
#include "game/Game.h"

namespace Tidewell {

// Kinds of events in a mall.
enum class ActivityTypes { None = 0, VipClient = 1, AngryClient = 2, BrokenObject = 3, WorkersStrike = 4, Thief = 5 };
ENUM_NAMES(ActivityTypes, None, VipClient, AngryClient, BrokenObject, WorkersStrike, Thief)

}  // namespace Tidewell
