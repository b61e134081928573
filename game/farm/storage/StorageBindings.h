/*
 * Entry points that add the storage component and its registry to the game.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddStorageComponents();
void InstallStorage(Container& container);

}  // namespace Tidewell
