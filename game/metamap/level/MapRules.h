#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/data/Problem.h"
#include "game/metamap/level/MapLayout.h"

namespace Tidewell {

// Builds the map from its layout and checks what its files must agree on. A map that breaks one of these rules cannot
// be started or finished, or shows something wrong.
Problems CheckMap(const ConfigRef<MapLayout>& layout, int farmCount);

}  // namespace Tidewell
