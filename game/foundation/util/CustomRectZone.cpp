#include "game/foundation/util/CustomRectZone.h"

namespace Tidewell {
namespace {

double AreaOfTriangle(glm::vec3 a, glm::vec3 b, glm::vec3 c) {
  return glm::length(glm::cross(glm::dvec3(b - a), glm::dvec3(c - a))) / 2;
}

}  // namespace

void CustomRectZone::DescribeFields(FieldList<CustomRectZone>& f) {
  FIELD(_size).Tip("width and depth; y is ignored");
  FIELD(_areaAccuracyOffset).Range(0, 10).Tip("square units");
}

void CustomRectZone::Initialize() {
  const glm::vec3 forward = Owner().Forward();
  const glm::quat turn = LookRotation({forward.x, 0, forward.z});
  const glm::vec3 width = turn * glm::vec3(_size.x / 2, 0, 0), depth = turn * glm::vec3(0, 0, _size.z / 2);
  const glm::vec3 center = Owner().Position();
  _corners = {center + width + depth, center - width + depth, center - width - depth, center + width - depth};
  _areaOfTheRectangle = double(_size.x) * double(_size.z);
}

// For a point inside, the four triangles sum to the rectangle's area. For a point outside or above, the sum is larger.
bool CustomRectZone::IsPositionInsideRect(glm::vec3 position) const {
  if (_areaOfTheRectangle <= 0) return false;
  double area = 0;
  for (std::size_t i = 0; i < _corners.size(); ++i)
    area += AreaOfTriangle(position, _corners[i], _corners[(i + 1) % 4]);
  return std::abs(_areaOfTheRectangle - area) <= _areaAccuracyOffset;
}

}  // namespace Tidewell
