#pragma once
#include "game/Game.h"

namespace Tidewell {

struct Plane {
  glm::vec3 Point{0};
  glm::vec3 Normal{0, 1, 0};

  // In multiples of `direction`. Negative if the plane lies behind the origin, 0 if the ray is parallel to it.
  float DistanceAlong(glm::vec3 origin, glm::vec3 direction) const {
    const float approach = glm::dot(direction, Normal);
    return std::abs(approach) < 1e-6f ? 0 : glm::dot(Point - origin, Normal) / approach;
  }
  glm::vec3 Intersect(glm::vec3 origin, glm::vec3 direction) const {
    return origin + direction * DistanceAlong(origin, direction);
  }
};

}  // namespace Tidewell
