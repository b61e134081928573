#pragma once
#include <string>

namespace Zolt::Core {

// Where and why an advertisement is shown. Passed to the SDK and to analytics.
struct AdPlacementInfo {
  std::string Origin;  // the placement name
  std::string Item;    // what the advertisement pays for
  int Demand = 0;      // how many advertisements the item costs in all
  int Progress = 0;    // how many of them have been watched
};

}  // namespace Zolt::Core
