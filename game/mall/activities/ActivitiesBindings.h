#pragma once
#include "game/Game.h"

namespace Tidewell {

void AddActivitiesComponents();
// Call after InstallMallLevel.
void InstallActivities(Container& container);
void InstallActivitiesPanels(Container& container);

}  // namespace Tidewell
