#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddStoreComponents();
void ListStoreConfigs(ConfigAssets assets);
// For the framework container: what must receive purchases while no module is loaded.
void InstallStorePurchases(Container& container);
// For a module that offers the monthly card. The module must also bind conditions, tutorials and currency widgets.
void InstallMonthlyCard(Container& container);

}  // namespace Tidewell
