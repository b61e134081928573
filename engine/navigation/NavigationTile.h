#pragma once
#include "engine/physics/Footprint.h"
#include "engine/physics/GroundPlan.h"

#include <vector>

namespace Engine {

// One square of the navigation mesh, in the form that Detour keeps. Each is built for itself, so that a new building
// costs the squares it touches and never the whole mesh.
struct NavigationTile {
  static constexpr float Size = 16;
  static constexpr float WalkerRadius = 0.3f;
  // How far an obstacle can lie outside of a tile and still count for it.
  static constexpr float Reach = 1;
  // Upwards nothing separates pieces of ground: they are steps.
  static constexpr float HighestStep = 100;

  // Data that Detour frees, or null if there is nothing to walk on.
  static unsigned char* Build(glm::ivec2 tile, const GroundPlan& ground, const std::vector<Footprint>& obstacles,
                              int& length);
};

}  // namespace Engine
