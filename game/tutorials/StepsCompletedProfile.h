#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"

namespace Tidewell {

struct ITutorialSaveId;

// Save section with the progress of each tutorial, keyed by save id. It is kept when the player moves to the next
// level.
class StepsCompletedProfile : public ProfileSection {
 public:
  PROFILE_SECTION(StepsCompletedProfile);

  const OrderedMap<std::string, int>& SaveIdAndCompletedSteps() const { return SaveIdAndCompletedStepsLocale; }
  // Does not request a write.
  void SetCompletedStep(const ITutorialSaveId& tutorial, int step);

  OrderedMap<std::string, int> SaveIdAndCompletedStepsLocale;  // index of the last completed save step
  OrderedMap<std::string, std::int64_t> TutorialsStartTime;    // played time in milliseconds
  std::set<std::string> CompletedTutorials;
};

}  // namespace Tidewell
