#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

// A set of layers 0 to 31. Serialized as "all", "none" or "1 3 7".
class LayerMask {
 public:
  constexpr LayerMask() = default;  // all layers
  constexpr LayerMask(std::initializer_list<int> layers) : _bits(0) {
    for (int layer : layers) _bits |= Bit(layer);
  }
  static constexpr LayerMask All() { return {}; }
  static constexpr LayerMask None() { return std::initializer_list<int>{}; }

  constexpr bool Has(int layer) const { return (_bits & Bit(layer)) != 0; }
  constexpr bool operator==(const LayerMask&) const = default;

  // The index of the layer "Default" or "UI"; -1 for any other name.
  static int Named(std::string_view name);

  static bool Parse(std::string_view text, LayerMask& into);
  std::string ToText() const;

 private:
  static constexpr std::uint32_t Bit(int layer) { return layer >= 0 && layer < 32 ? std::uint32_t(1) << layer : 0; }
  std::uint32_t _bits = ~std::uint32_t(0);
};

}  // namespace Engine
