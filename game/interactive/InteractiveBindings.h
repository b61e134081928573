/*
 * Declares the set-up hooks for the interactive components and purchase services.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddInteractiveComponents();
void InstallInteractive(Container& container);

}  // namespace Tidewell
