#pragma once
#include "game/Game.h"

namespace Tidewell {

// Reports from 0 to 1 while the view is there. Cancelling empties it again and ends the task without an error.
Task<> FillOverTime(Ref<Component> view, float fillTime, std::function<void(float)> report, CancellationToken token,
                    float elapsed = 0);

}  // namespace Tidewell
