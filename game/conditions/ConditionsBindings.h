/*
 * Declares the set-up of conditions: registration of types, and bindings for a container.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddConditionsComponents();
void InstallConditions(Container& container);

}  // namespace Tidewell
