#pragma once
#include <string>
#include <vector>

namespace Tidewell {

struct MallConfigsData;

// The data check of one mall's special events. Returns the mistakes found. It also makes the lookups that the game will
// make, which log an error when they miss.
std::vector<std::string> CheckActivities(const MallConfigsData& mall);

}  // namespace Tidewell
