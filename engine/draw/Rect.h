#pragma once
#include <glm/glm.hpp>

namespace Engine {

// A rectangle whose y axis points down, as everywhere in the interface.
struct Rect {
  float X = 0, Y = 0, Width = 0, Height = 0;

  static constexpr Rect Around(glm::vec2 center, glm::vec2 size) {
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
  }

  constexpr glm::vec2 Position() const { return {X, Y}; }
  constexpr glm::vec2 Size() const { return {Width, Height}; }
  constexpr glm::vec2 Center() const { return {X + Width / 2, Y + Height / 2}; }
  constexpr float Right() const { return X + Width; }
  constexpr float Bottom() const { return Y + Height; }
  constexpr bool Contains(glm::vec2 point) const {
    return point.x >= X && point.y >= Y && point.x < Right() && point.y < Bottom();
  }
  constexpr Rect Moved(glm::vec2 by) const { return {X + by.x, Y + by.y, Width, Height}; }
  constexpr Rect Grown(float by) const { return {X - by, Y - by, Width + 2 * by, Height + 2 * by}; }
  constexpr bool operator==(const Rect&) const = default;
};

}  // namespace Engine
