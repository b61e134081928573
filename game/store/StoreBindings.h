#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddStoreComponents();
void ListStoreConfigs(ConfigAssets assets);
// For the framework container: what must receive purchases while no module is loaded.
void InstallStorePurchases(Container& container);
// For a module that offers the monthly card. The module must also bind conditions, tutorials and currency widgets.
// Each screen has its own `popupTemplate`, whose crystal counter lies over the screen's.
void InstallMonthlyCard(Container& container, const char* popupTemplate = "templates/store/MonthlyCardPopup");

}  // namespace Tidewell
