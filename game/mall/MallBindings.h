#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void ListMallConfigs(ConfigAssets assets);

}  // namespace Tidewell
