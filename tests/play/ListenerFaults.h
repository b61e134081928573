#pragma once
#include <cmath>
#include <map>
#include <random>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/Reactive.h"

namespace Tidewell {

// Makes the subscribers of all events and properties fail while it exists. Each throws when it has done its work. There
// may be only one at a time.
class ListenerFaults {
 public:
  enum Frequency {
    Once,  // each kind of subscriber at a random one of its calls
    Always
  };
  explicit ListenerFaults(Frequency frequency, std::uint32_t seed = 1) : _frequency(frequency), _random(seed) {
    current = this;
    Engine::listenerFault = [](const std::type_info&, const std::type_info& listener) { current->Fail(listener); };
  }
  ~ListenerFaults() {
    Engine::listenerFault = nullptr;
    current = nullptr;
  }
  ListenerFaults(const ListenerFaults&) = delete;

  // The messages of the exceptions thrown so far; each is unique.
  const std::vector<std::string>& Thrown() const { return _thrown; }

 private:
  void Fail(const std::type_info& listener) {
    if (_frequency == Once) {
      // Some are called in every frame, others a few times in an hour.
      const auto [calls, isNew] = _callsLeft.try_emplace(listener.name());
      if (isNew) calls->second = static_cast<int>(std::pow(10, std::uniform_real_distribution(0.0, 4.0)(_random)));
      if (--calls->second != 0) return;
    }
    static int number = 0;  // the log tells the same failure only once in a process
    _thrown.push_back("listener fault " + std::to_string(++number));
    throw std::runtime_error(_thrown.back());
  }

  static inline ListenerFaults* current = nullptr;
  const Frequency _frequency;
  std::mt19937 _random;
  std::map<std::string, int> _callsLeft;
  std::vector<std::string> _thrown;
};

}  // namespace Tidewell
