/*
 * Declares the three registration functions through which the farm level feature is wired in.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmLevelComponents();
void InstallFarmLevel(Container& container);
void ListFarmLevelConfigs(ConfigAssets assets);

}  // namespace Tidewell
