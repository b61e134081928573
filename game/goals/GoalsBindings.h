#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddGoalsComponents();
// Counts earned currency for the goals. Part of InstallGoals, and needed alone in modules without goals.
void InstallGoalCounters(Container& container);
void InstallGoals(Container& container);

}  // namespace Tidewell
