/*
 * Declares the foundation's entry points for component types, container bindings and config
 * assets.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFoundationComponents();
void InstallFoundation(Container& container);
void ListFoundationConfigs(ConfigAssets assets);

}  // namespace Tidewell
