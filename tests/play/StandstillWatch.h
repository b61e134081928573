#pragma once
#include <map>

#include "engine/core/Time.h"
#include "game/Game.h"

namespace Tidewell {

// Fails when something keeps the same value for too long.
class StandstillWatch {
 public:
  template <class T>
  void Observe(const void* subject, const T& value, double limit, const std::string& what) {
    const std::string text = testing::PrintToString(value);
    auto& [last, since] = _seen.try_emplace({subject, what}, text, Time::Now()).first->second;
    if (text != last) last = text, since = Time::Now();
    EXPECT_LT(Time::Now() - since, limit) << what << " has been " << text << " since " << since;
  }

 private:
  std::map<std::pair<const void*, std::string>, std::pair<std::string, double>> _seen;
};

}  // namespace Tidewell
