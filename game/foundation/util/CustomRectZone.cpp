#include "game/foundation/util/CustomRectZone.h"

namespace Tidewell {

void CustomRectZone::Initialize() {
  CalculateAnchors();
  _areaOfTheRectangle = double(_size.x) * double(_size.z);
}

void CustomRectZone::CalculateAnchors() {
  const glm::vec3 forward = Owner().Forward();
  const glm::quat turn = LookRotation({forward.x, 0, forward.z});
  const glm::vec3 width = turn * glm::vec3(_size.x / 2, 0, 0), depth = turn * glm::vec3(0, 0, _size.z / 2);
  const glm::vec3 center = Owner().Position();
  _corners = {center + width + depth, center - width + depth, center - width - depth, center + width - depth};
}

// By the cross product, because Heron's formula loses its precision on the thin triangles near an edge.
double CustomRectZone::CalculateAreaOfTriangle(glm::vec3 position, glm::vec3 firstCorner, glm::vec3 secondCorner) {
  return glm::length(glm::cross(glm::dvec3(firstCorner - position), glm::dvec3(secondCorner - position))) / 2;
}

// For a point inside, the four triangles sum to the rectangle's area. For a point outside or above, the sum is larger.
bool CustomRectZone::IsPositionInsideRect(glm::vec3 position) const {
  double area = 0;
  for (std::size_t i = 0; i < _corners.size(); ++i) {
    if (area >= _areaOfTheRectangle) return false;
    area += CalculateAreaOfTriangle(position, _corners[i], _corners[(i + 1) % 4]);
  }
  return std::abs(_areaOfTheRectangle - area) <= _areaAccuracyOffset;
}

}  // namespace Tidewell
