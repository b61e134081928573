#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddMallTutorialComponents();
// The movement reminder. Call it after the level is bound.
void InstallMallGuidance(Container& container);

}  // namespace Tidewell
