#pragma once

namespace Tidewell {

// A StepsCompletedProfile in which the map's tutorial is over. Without it, the first visit only takes the taps that the
// tutorial asks for.
constexpr const char* MapTutorialCompleted = R"({"SaveIdAndCompletedStepsLocale": {"map_first_visit": 99}})";

}  // namespace Tidewell
