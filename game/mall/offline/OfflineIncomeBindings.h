#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddOfflineIncomeComponents();
void ListOfflineIncomeConfigs(ConfigAssets assets);
// For the framework container.
void InstallOfflineActivity(Container& container);
// For the gameplay container, with the popup.
void InstallOfflineIncome(Container& container);

}  // namespace Tidewell
