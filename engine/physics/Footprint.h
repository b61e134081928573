#pragma once
#include "engine/core/EnumNames.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Engine {

enum class ColliderShape { Box, Circle };
ENUM_NAMES(ColliderShape, Box, Circle)

// What a thing covers of the ground, seen from above: (x, z) in the world, and from where to where it reaches upwards.
struct Footprint {
  ColliderShape Shape = ColliderShape::Box;
  glm::vec2 Center{0};
  glm::vec2 Half{0};      // a circle has its radius in both
  glm::vec2 Right{1, 0};  // where the box's own x axis points
  float Bottom = 0;
  float Top = 0;

  // A thing that leans or lies is taken as if it stood upright.
  static Footprint Of(const glm::mat4& place, ColliderShape shape, glm::vec3 center, glm::vec3 size);

  // From a point to the border, less than 0 inside. `away` is the direction that leads away from it fastest.
  float Distance(glm::vec2 point, glm::vec2& away) const;
  // Touching is enough.
  bool Overlaps(const Footprint& other) const;
  // Half of the upright box around it, along the world's axes.
  glm::vec2 Reach() const;
  bool operator==(const Footprint&) const = default;
};

}  // namespace Engine
