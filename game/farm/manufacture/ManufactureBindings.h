/*
 * Declares the function that registers the components of the manufacture feature.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddManufactureComponents();

}  // namespace Tidewell
