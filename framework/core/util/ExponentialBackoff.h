#pragma once
#include <algorithm>
#include <cstdint>

#include "engine/core/Object.h"

namespace Zolt::Core {

// Exponentially growing retry delays in milliseconds, up to a maximum. The first delay is half of the base.
class ExponentialBackoff : public Engine::Object {
 public:
  ExponentialBackoff(std::uint64_t delayMilliseconds, std::uint64_t maxDelayMilliseconds)
      : _delayMilliseconds(delayMilliseconds), _maxDelayMilliseconds(maxDelayMilliseconds) {}

  std::uint64_t NextDelay() {
    constexpr std::uint32_t MostDoublings = 30;
    if (_retries < MostDoublings) {
      ++_retries;
      _pow *= 2;
    }
    return std::min(_delayMilliseconds * (_pow - 1) / 2, _maxDelayMilliseconds);
  }
  void Reset() {
    _retries = 0;
    _pow = 1;
  }

 private:
  std::uint64_t _delayMilliseconds;
  std::uint64_t _maxDelayMilliseconds;
  std::uint32_t _retries = 0;
  std::uint64_t _pow = 1;
};

}  // namespace Zolt::Core
