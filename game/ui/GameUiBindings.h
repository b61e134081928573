/*
 * Entry points that register UI components and bind UI services.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddGameUiComponents();
void InstallGameUi(Container& container);

}  // namespace Tidewell
