#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

namespace Engine {

// The game's dice. With the same seed they fall the same way.
class Random {
 public:
  static void Seed(std::uint32_t seed);
  // From 0 up to, but not including, 1.
  static double Value();
  // Both ends included.
  static float Range(float from, float to);
  static int Range(int from, int to);
  // 0 to count - 1.
  static std::size_t Index(std::size_t count);
  template <class T>
  static const T& Pick(const std::vector<T>& list) {
    return list[Index(list.size())];
  }
};

}  // namespace Engine
