/*
 * Declares the function that registers the application's and installers' component types.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddAppComponents();

}  // namespace Tidewell
