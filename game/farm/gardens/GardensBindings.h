#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddGardensComponents();
void InstallGardens(Container& container);

}  // namespace Tidewell
