#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"

namespace Tidewell {

// How far the player has come in each tutorial. Farms share it, so it outlives the move to the next one.
class StepsCompletedProfile : public ProfileSection {
 public:
  PROFILE_SECTION(StepsCompletedProfile);

  OrderedMap<std::string, int> SaveIdAndCompletedStepsLocale;  // the last step that counts, by the tutorial's save id
};

}  // namespace Tidewell
