#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmPurchaseComponents();
void InstallFarmPurchase(Container& container);

}  // namespace Tidewell
