/*
 * Declares the farm's three entry points, which call its features.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmComponents();
void InstallFarm(Container& container);
void ListFarmConfigs(ConfigAssets assets);

}  // namespace Tidewell
