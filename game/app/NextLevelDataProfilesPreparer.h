#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
class PlayedTimeProvider;
}  // namespace Zolt::Core

namespace Tidewell {

struct ILevelDataProfile;
struct ILevelProgress;

// Puts a finished farm behind the player before the next one is entered: its saved data go, and the count of farms goes
// up.
class NextLevelDataProfilesPreparer : public Object {
 public:
  void Construct(All<ILevelDataProfile> levelDataProfiles, CommonProfile& commonProfile,
                 PlayedTimeProvider& playedTimeProvider, AnalyticsService& analyticsService,
                 ILevelProgress& levelProgress);
  // Does nothing unless a farm was finished.
  void TryPrepareProfilesForNextLevel();

 private:
  All<ILevelDataProfile> _levelDataProfiles;
  CommonProfile* _commonProfile = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  ILevelProgress* _levelProgress = nullptr;
};

}  // namespace Tidewell
