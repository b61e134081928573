#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddBoostsComponents();
// The container also needs a MaxPurchaseZonePriceService and the loaders of the three popups.
void InstallBoosts(Container& container);
void ListBoostsConfigs(ConfigAssets assets);

}  // namespace Tidewell
