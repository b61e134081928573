#pragma once
#include <algorithm>

#include "engine/draw/Rect.h"

namespace Engine {

inline float OverlapArea(const Rect& a, const Rect& b) {
  return std::max(0.f, std::min(a.Right(), b.Right()) - std::max(a.X, b.X)) *
         std::max(0.f, std::min(a.Bottom(), b.Bottom()) - std::max(a.Y, b.Y));
}

}  // namespace Engine
