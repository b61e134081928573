#pragma once
#include "engine/navigation/Navigation.h"
#include "engine/physics/WalkableGround.h"
#include "game/Game.h"

namespace Tidewell {

// Plans ways for everybody who walks by himself. Both ends may lie a little off the ground one can walk on: at a
// counter, inside a building.
class Navigator : public Component {
 public:
  FIELDS(Navigator);

  // Its status tells whether it leads all the way.
  NavigationPath PreparePath(glm::vec3 startPosition, glm::vec3 endPosition) const;

 private:
  glm::vec3 FindNearby(glm::vec3 position, const char* name) const;

  Link<WalkableGround> _navmesh;
  float _maxDistanceToSearchNearbyPoint = 5;
};

}  // namespace Tidewell
