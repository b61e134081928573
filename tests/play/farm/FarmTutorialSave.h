#pragma once

namespace Tidewell {

// A StepsCompletedProfile in which the farms' tutorials are over. While they play, they hide the well's balloon,
// shorten the growth of three plots, and at times ignore taps (during a camera flight, or all but the goals button).
constexpr const char* FarmTutorialsCompleted = R"({"SaveIdAndCompletedStepsLocale":
    {"farm1_first_loop": 999, "farm1_first_purchase": 999, "farm1_goals": 999, "farm1_hotel": 999, "farm1_upgrade": 999,
     "farm1_eggs": 999, "farm2_cows": 999, "farm3_sawmill": 999, "map_first_visit": 999,
     "farm1_price_home1": 999, "farm1_price_home2": 999, "farm1_price_home3": 999,
     "farm2_price_home1": 999, "farm2_price_pumpkins": 999, "farm2_price_kiln": 999, "farm2_price_home2": 999,
     "farm2_price_home3": 999, "farm3_price_home1": 999, "farm3_price_desk3": 999, "farm3_price_desk4": 999,
     "farm3_price_home2": 999, "farm3_price_melons": 999, "farm3_price_spice": 999,
     "farm3_price_home4": 999, "farm3_price_hens": 999}})";

}  // namespace Tidewell
