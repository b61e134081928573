/*
 * Declares the functions that register the animals feature's components, bindings and configs.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddAnimalsComponents();
void InstallAnimals(Container& container);
void ListAnimalsConfigs(ConfigAssets assets);

}  // namespace Tidewell
