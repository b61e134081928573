/*
 * Merges two boxes through their corners.
 */
#include "game/foundation/util/Bounds.h"

namespace Tidewell {

void Bounds::Encapsulate(const Bounds& other) {
  // Both corners are computed before center changes, because Min() and Max() derive from it. Spans
  // -1..1 and 2..4 give -1..4, so center 1.5 and size 5.
  const glm::vec3 least = glm::min(Min(), other.Min()), most = glm::max(Max(), other.Max());
  center = (least + most) * 0.5f;
  size = most - least;
}

}  // namespace Tidewell
