#pragma once
#include <cstdint>
#include <random>

namespace Tidewell {

// Random choices of a test. They are independent of the game's Random, and the same with every standard library.
class Dice {
 public:
  explicit Dice(std::uint32_t seed) : _engine(seed) {}

  std::uint32_t Next() { return static_cast<std::uint32_t>(_engine()); }
  std::size_t Below(std::size_t count) { return Next() % count; }
  double Between(double low, double high) { return low + (high - low) * (Next() / 4294967296.0); }
  bool Chance(double probability) { return Between(0, 1) < probability; }
  template <class T>
  T OneOf(std::initializer_list<T> choices) {
    return choices.begin()[Below(choices.size())];
  }

 private:
  std::mt19937 _engine;
};

}  // namespace Tidewell
