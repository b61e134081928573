/*
 * Declares the three setup steps of the map feature: components, services and configurations.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddMetaMapComponents();
void InstallMetaMap(Container& container);
void ListMetaMapConfigs(ConfigAssets assets);

}  // namespace Tidewell
