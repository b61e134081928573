#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

namespace Engine {

// The global pseudo-random number generator. The same seed gives the same sequence on every platform.
class Random {
 public:
  static void Seed(std::uint32_t seed);
  // Uniform in [0, 1).
  static double Value();
  // Uniform between `from` and `to`. The int overload includes both ends.
  static float Range(float from, float to);
  static int Range(int from, int to);
  // Uniform in [0, count - 1].
  // Index and Pick throw std::out_of_range if there is nothing to choose from.
  static std::size_t Index(std::size_t count);
  template <class T>
  static const T& Pick(const std::vector<T>& list) {
    return list[Index(list.size())];
  }
};

}  // namespace Engine
