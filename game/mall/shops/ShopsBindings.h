/*
 * Declares the functions that register shop components and install shop bindings.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddShopsComponents();
void InstallShops(Container& container);

}  // namespace Tidewell
