#pragma once
#include <algorithm>

#include "engine/draw/Rect.h"

namespace Engine {

// The upper edge of a rectangle whose y points up, unlike that of Rect.
inline float Top(const Rect& rect) { return rect.Y + rect.Height; }

inline float OverlapArea(const Rect& a, const Rect& b) {
  return std::max(0.f, std::min(a.Right(), b.Right()) - std::max(a.X, b.X)) *
         std::max(0.f, std::min(a.Bottom(), b.Bottom()) - std::max(a.Y, b.Y));
}

}  // namespace Engine
