#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddBoostsComponents();
void InstallBoosts(Container& container);

}  // namespace Tidewell
