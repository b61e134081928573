#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddMallComponents();
// The files that the gameplay module binds in either mode.
void ListMallConfigs(ConfigAssets assets);

}  // namespace Tidewell
