#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddMallLevelComponents();

// For the boot container: the configuration provider and the card inventory.
void ListMallsConfigs(ConfigAssets assets);
void InstallMalls(Container& container);

// For the gameplay container, in this order. SelectReachedMall must precede every other binding, and
// InstallManagersListeners must precede the screen.
void ListMallLevelConfigs(ConfigAssets assets);
void SelectReachedMall(Container& container);
void InstallMallLevel(Container& container);
void InstallManagersListeners(Container& container);

}  // namespace Tidewell
