#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmGoalsComponents();
void InstallFarmGoals(Container& container);

}  // namespace Tidewell
