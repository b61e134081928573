#pragma once
#include "engine/navigation/Navigation.h"
#include "engine/physics/WalkableGround.h"
#include "game/Game.h"

namespace Tidewell {

// Pathfinding for AI characters. Both ends are first snapped to the navigation mesh, so they may lie slightly off it
// (at a counter, inside a building).
class Navigator : public Component {
 public:
  FIELDS(Navigator) {
    FIELD(_navmesh).Name("navmesh");
    FIELD(_maxDistanceToSearchNearbyPoint).Name("maxDistanceToSearchNearbyPoint").Range(0, 100);
  }

  // The path's status says whether it is complete.
  NavigationPath PreparePath(glm::vec3 startPosition, glm::vec3 endPosition) const;

 private:
  glm::vec3 FindNearby(glm::vec3 position, const char* name) const;

  Link<WalkableGround> _navmesh;
  float _maxDistanceToSearchNearbyPoint = 5;
};

}  // namespace Tidewell
