/*
 * Declares the functions through which the program takes in the tutorials.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddTutorialsComponents();
void InstallTutorials(Container& container);
void ListTutorialsConfigs(ConfigAssets assets);

}  // namespace Tidewell
