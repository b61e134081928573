/*
 * Declares the function that binds the player stats classes.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void InstallStats(Container& container);

}  // namespace Tidewell
