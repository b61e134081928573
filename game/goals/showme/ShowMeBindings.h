/*
 * Declares the set-up hooks for show-me's components, services and configs.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddShowMeComponents();
void InstallShowMe(Container& container);
void ListShowMeConfigs(ConfigAssets assets);

}  // namespace Tidewell
