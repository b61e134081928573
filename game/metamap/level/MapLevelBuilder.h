#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/data/Problem.h"
#include "engine/world/Template.h"
#include "game/metamap/level/MapLayout.h"

namespace Tidewell {

// Expands a layout into a template whose only child is the MapLevel, with all clusters, regions, areas, hexes and roads
// linked. Never returns null: mistakes are appended to `problems` and the affected cell, area or road is left out.
//
// Saves refer to hexes by position, so the order matters: within an area hexes go from south to north and west to
// east, and the hexes of one kind are numbered in the order of their areas.
Ref<Template> BuildMapLevel(const ConfigRef<MapLayout>& layout, Problems& problems);

}  // namespace Tidewell
