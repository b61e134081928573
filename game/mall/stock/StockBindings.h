#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

// The warehouse with its converters, the meta boost and the currency show-me.
void AddStockComponents();
// Call before InstallBoosts, and after the level is bound: the show-me must begin after it.
void InstallStock(Container& container);
void InstallStockPanels(Container& container);
void ListStockConfigs(ConfigAssets assets);

}  // namespace Tidewell
