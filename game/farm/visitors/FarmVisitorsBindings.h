#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void InstallFarmVisitors(Container& container);

}  // namespace Tidewell
