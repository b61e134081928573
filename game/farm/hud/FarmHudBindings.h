/*
 * Declares the two functions that set up the farm's HUD.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmHudComponents();
void InstallFarmHud(Container& container);

}  // namespace Tidewell
