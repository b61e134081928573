#pragma once
#include <algorithm>
#include <cstdint>

namespace Engine {

// Red, green, blue and opacity from 0 to 1, as they are seen on the screen. Written like in a picture editor:
// Color(0x6B4128), or {0x6B4128, 0.5f} for half of it.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  constexpr Color() = default;
  constexpr Color(float red, float green, float blue, float alpha) : r(red), g(green), b(blue), a(alpha) {}
  constexpr Color(uint32_t rgb, float alpha = 1)
      : r(float(rgb >> 16 & 255) / 255), g(float(rgb >> 8 & 255) / 255), b(float(rgb & 255) / 255), a(alpha) {}

  constexpr Color Faded(float opacity) const { return {r, g, b, a * opacity}; }
  static constexpr Color Mix(Color from, Color to, float share) {
    return {from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share, from.b + (to.b - from.b) * share,
            from.a + (to.a - from.a) * share};
  }
  // One byte for each part, red first in memory.
  constexpr uint32_t Packed() const { return Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24; }
  constexpr bool operator==(const Color&) const = default;

  static constexpr Color Clear() { return {0, 0, 0, 0}; }

 private:
  static constexpr uint32_t Byte(float value) { return uint32_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }
};

}  // namespace Engine
