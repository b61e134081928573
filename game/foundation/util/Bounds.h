#pragma once
#include "game/Game.h"

namespace Tidewell {

// Axis-aligned bounding box.
struct Bounds {
  FIELDS(Bounds) {
    FIELD(center);
    FIELD(size);
  }
  glm::vec3 center{0};
  glm::vec3 size{0};

  glm::vec3 Min() const { return center - size * 0.5f; }
  glm::vec3 Max() const { return center + size * 0.5f; }
  // Grows the box to contain `other`.
  void Encapsulate(const Bounds& other);
};

}  // namespace Tidewell
