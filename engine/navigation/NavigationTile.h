#pragma once
#include "engine/physics/Footprint.h"
#include "engine/physics/GroundPlan.h"

#include <vector>

namespace Engine {

// Builds one tile of the navigation mesh in Detour's format. Tiles are independent, so a new building rebuilds only
// those it touches.
struct NavigationTile {
  static constexpr float Size = 16;
  static constexpr float WalkerRadius = 0.3f;
  // How far outside a tile an obstacle can still affect it.
  static constexpr float Reach = 1;
  // Large enough that a height difference never disconnects adjacent pieces of ground.
  static constexpr float HighestStep = 100;

  // Returns data to pass to addTile() or dtFree() and sets `length`; null if the tile has no walkable area.
  static unsigned char* Build(glm::ivec2 tile, const GroundPlan& ground, const std::vector<Footprint>& obstacles,
                              int& length);
};

}  // namespace Engine
