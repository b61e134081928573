#pragma once
#include <algorithm>
#include <array>

#include "engine/draw/Rect.h"

namespace Engine {

// From RectTransform::WorldCorners() of an element in a screen canvas, in screen pixels with y up.
inline Rect RectBetween(const std::array<glm::vec3, 4>& corners) {
  const glm::vec2 least = corners[0], size = glm::vec2(corners[2]) - least;
  return {least.x, least.y, size.x, size.y};
}

inline float OverlapArea(const Rect& a, const Rect& b) {
  return std::max(0.f, std::min(a.Right(), b.Right()) - std::max(a.X, b.X)) *
         std::max(0.f, std::min(a.Bottom(), b.Bottom()) - std::max(a.Y, b.Y));
}

}  // namespace Engine
