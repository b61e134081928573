#pragma once
#include "engine/core/EnumNames.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Engine {

enum class ColliderShape { Box, Circle };
ENUM_NAMES(ColliderShape, Box, Circle)

// A collider's shape projected onto the ground, in world (x, z), with its vertical extent.
struct Footprint {
  ColliderShape Shape = ColliderShape::Box;
  glm::vec2 Center{0};
  glm::vec2 Half{0};      // half extents; a circle has its radius in both
  glm::vec2 Right{1, 0};  // direction of the box's local x axis
  float Bottom = 0;
  float Top = 0;

  // Tilt is ignored: the shape is treated as upright.
  static Footprint Of(const glm::mat4& place, ColliderShape shape, glm::vec3 center, glm::vec3 size);

  // Signed distance from `point` to the outline, negative inside. Sets `away` to the outward unit normal.
  float Distance(glm::vec2 point, glm::vec2& away) const;
  // Shapes that only touch count as overlapping.
  bool Overlaps(const Footprint& other) const;
  // Half extents of the axis-aligned bounding box.
  glm::vec2 Reach() const;
  bool operator==(const Footprint&) const = default;
};

}  // namespace Engine
