#pragma once
#include "game/Game.h"

namespace Tidewell {

// Reports progress from 0 to 1 every frame while `view` is alive. On cancellation it reports 0 and returns normally.
Task<> FillOverTime(Ref<Component> view, float fillTime, std::function<void(float)> report, CancellationToken token,
                    float elapsed = 0);

}  // namespace Tidewell
