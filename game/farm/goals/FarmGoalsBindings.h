/*
 * Declares the call that registers the farm's condition data types.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddFarmGoalsComponents();

}  // namespace Tidewell
