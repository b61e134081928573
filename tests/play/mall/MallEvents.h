#pragma once
#include <map>

#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"

namespace Tidewell {

// Whether a test's mall has its special events. They stop a shop until the player attends to them.
enum class MallEvents { Off, On };

// The loaded configuration of each mall's events.
inline std::vector<UniqueActivitiesConfig*> LoadedEventConfigs() {
  std::vector<UniqueActivitiesConfig*> configs;
  for (const std::string mall : {"city", "south", "north"})
    configs.push_back(&Assets::Load<UniqueActivitiesConfig>("data/mall/" + mall + "/Events.json"));
  return configs;
}

// Applies from the next draw on. A type that is left out never happens.
inline void SetEventWeights(const std::map<ActivityTypes, float>& weights) {
  std::string list;
  for (const auto& [type, weight] : weights)
    list += (list.empty() ? "{" : ", {") + Format(R"("_type": "{0}", "_weight": {1})", type, weight) + "}";
  for (UniqueActivitiesConfig* config : LoadedEventConfigs())
    EXPECT_TRUE(ReadJson(R"({"_weights": [)" + list + "]}", *config, JsonMode::Authored).empty()) << list;
}

}  // namespace Tidewell
