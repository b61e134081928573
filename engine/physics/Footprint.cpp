/*
 * Reduces a transformed box or cylinder to a flat shape with a height range, and measures it. Of()
 * builds the footprint, and Distance() gives the signed gap between its outline and a point.
 * Overlaps() compares the heights first, then uses that gap if a circle is involved and separating
 * axes for two boxes.
 */
#include "engine/physics/Footprint.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

glm::vec2 Sideways(glm::vec2 direction) { return {-direction.y, direction.x}; }

// Half the length of the shape's projection onto the unit vector `line` (separating axis test).
float ProjectedRadius(const Footprint& shape, glm::vec2 line) {
  if (shape.Shape == ColliderShape::Circle) return shape.Half.x;
  return std::abs(glm::dot(shape.Right, line)) * shape.Half.x +
         std::abs(glm::dot(Sideways(shape.Right), line)) * shape.Half.y;
}

bool BoxesOverlap(const Footprint& a, const Footprint& b) {
  const glm::vec2 between = b.Center - a.Center;
  // Two rectangles are apart exactly if one of their side directions separates them, and each has
  // only two.
  for (glm::vec2 line : {a.Right, Sideways(a.Right), b.Right, Sideways(b.Right)})
    if (std::abs(glm::dot(between, line)) > ProjectedRadius(a, line) + ProjectedRadius(b, line)) return false;
  return true;
}

}  // namespace

Footprint Footprint::Of(const glm::mat4& place, ColliderShape shape, glm::vec3 center, glm::vec3 size) {
  Footprint made;
  made.Shape = shape;
  const glm::vec3 middle(place * glm::vec4(center, 1));
  made.Center = {middle.x, middle.z};
  // The lengths of the matrix columns are the scale along the local axes.
  const glm::vec3 scale{glm::length(glm::vec3(place[0])), glm::length(glm::vec3(place[1])),
                        glm::length(glm::vec3(place[2]))};
  const glm::vec3 half = glm::abs(size) * scale * 0.5f;
  made.Bottom = middle.y - half.y;
  made.Top = middle.y + half.y;
  if (shape == ColliderShape::Circle) {
    made.Half = glm::vec2(half.x);
    return made;
  }
  made.Half = {half.x, half.z};
  const glm::vec2 right{place[0].x, place[0].z};
  // If the local x axis points almost straight up, its direction on the ground is mostly rounding
  // noise, so the default {1, 0} stays.
  if (const float length = glm::length(right); length > 1e-3f * scale.x && length > 0) made.Right = right / length;
  return made;
}

float Footprint::Distance(glm::vec2 point, glm::vec2& away) const {
  const glm::vec2 offset = point - Center;
  if (Shape == ColliderShape::Circle) {
    const float length = glm::length(offset);
    away = length > 1e-6f ? offset / length : glm::vec2(1, 0);
    return length - Half.x;
  }
  const glm::vec2 forward = Sideways(Right);
  const glm::vec2 local{glm::dot(offset, Right), glm::dot(offset, forward)};
  const glm::vec2 side{local.x < 0 ? -1.f : 1.f, local.y < 0 ? -1.f : 1.f};
  // How far the point lies past the side on each axis. With Half {2, 1}, local {5, 5} gives {3,
  // 4}, so the corner is 5 away; local {0, 0.5} gives {-2, -0.5}, so the y side is nearest and the
  // distance is -0.5.
  const glm::vec2 beyond = glm::abs(local) - Half;
  glm::vec2 direction;
  float distance;
  if (beyond.x > 0 && beyond.y > 0) {
    distance = glm::length(beyond);
    direction = side * beyond / distance;
  } else if (beyond.x > beyond.y) {
    distance = beyond.x;
    direction = {side.x, 0};
  } else {
    distance = beyond.y;
    direction = {0, side.y};
  }
  away = Right * direction.x + forward * direction.y;
  return distance;
}

bool Footprint::Overlaps(const Footprint& other) const {
  if (Bottom > other.Top || other.Bottom > Top) return false;
  glm::vec2 away;
  if (Shape == ColliderShape::Circle) return other.Distance(Center, away) <= Half.x;
  if (other.Shape == ColliderShape::Circle) return Distance(other.Center, away) <= other.Half.x;
  return BoxesOverlap(*this, other);
}

glm::vec2 Footprint::Reach() const { return {ProjectedRadius(*this, {1, 0}), ProjectedRadius(*this, {0, 1})}; }

}  // namespace Engine
