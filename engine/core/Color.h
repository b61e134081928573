#pragma once
#include <algorithm>
#include <cstdint>

namespace Engine {

// An sRGB colour with straight alpha, each channel from 0 to 1. Color(0x6B4128) is opaque; {0x6B4128, 0.5f} is half
// transparent.
struct Color {
  float R = 1, G = 1, B = 1, A = 1;

  constexpr Color() = default;
  constexpr Color(float red, float green, float blue, float alpha) : R(red), G(green), B(blue), A(alpha) {}
  constexpr Color(uint32_t rgb, float alpha = 1)
      : R(float(rgb >> 16 & 255) / 255), G(float(rgb >> 8 & 255) / 255), B(float(rgb & 255) / 255), A(alpha) {}

  constexpr Color Faded(float opacity) const { return {R, G, B, A * opacity}; }
  static constexpr Color Mix(Color from, Color to, float share) {
    return {from.R + (to.R - from.R) * share, from.G + (to.G - from.G) * share, from.B + (to.B - from.B) * share,
            from.A + (to.A - from.A) * share};
  }
  // RGBA8, with red in the lowest byte.
  constexpr uint32_t Packed() const { return Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24; }
  constexpr bool operator==(const Color&) const = default;

  static constexpr Color Clear() { return {0, 0, 0, 0}; }

 private:
  static constexpr uint32_t Byte(float value) { return uint32_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); }
};

}  // namespace Engine
