#pragma once

namespace Tidewell {

// A StepsCompletedProfile in which the first farm's tutorials are over. While they play, they hide the well's balloon,
// shorten the growth of three plots and, once, take only the tap on the goals button.
constexpr const char* FarmTutorialsCompleted = R"({"SaveIdAndCompletedStepsLocale":
    {"farm1_first_loop": 999, "farm1_goals": 999, "farm1_hotel": 999, "farm1_upgrade": 999, "map_first_visit": 999}})";

}  // namespace Tidewell
