#pragma once

namespace Engine {

// Red, green, blue and cover, each from 0 to 1, as a painter's program shows them.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  friend constexpr bool operator==(const Color&, const Color&) = default;
};

}  // namespace Engine
