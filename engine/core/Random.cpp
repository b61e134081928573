#include "engine/core/Random.h"

#include <random>
#include <stdexcept>

namespace Engine {
namespace {
std::mt19937 dice{1};  // used without the standard distributions, whose results differ between libraries
}

void Random::Seed(std::uint32_t seed) { dice.seed(seed); }
double Random::Value() { return dice() / 4294967296.0; }
float Random::Range(float from, float to) { return from + static_cast<float>(Value()) * (to - from); }
int Random::Range(int from, int to) { return from + static_cast<int>(Value() * (static_cast<double>(to) - from + 1)); }
std::size_t Random::Index(std::size_t count) {
  if (count == 0) throw std::out_of_range("Can't pick from an empty list");
  return static_cast<std::size_t>(Value() * static_cast<double>(count));
}

}  // namespace Engine
