#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"

namespace Tidewell {

// Save section with the progress of each tutorial. It is kept when the player moves to the next farm.
class StepsCompletedProfile : public ProfileSection {
 public:
  PROFILE_SECTION(StepsCompletedProfile);

  OrderedMap<std::string, int> SaveIdAndCompletedStepsLocale;  // last completed step by tutorial save id
};

}  // namespace Tidewell
