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

// Prepares the saves for the next farm: clears every ILevelDataProfile and increments `LevelsPassedCount`.
class NextLevelDataProfilesPreparer : public Object {
 public:
  void Construct(All<ILevelDataProfile> levelDataProfiles, CommonProfile& commonProfile,
                 PlayedTimeProvider& playedTimeProvider, AnalyticsService& analyticsService,
                 ILevelProgress& levelProgress);
  // Does nothing unless `GoToNextLevel` is set.
  void TryPrepareProfilesForNextLevel();

 private:
  All<ILevelDataProfile> _levelDataProfiles;
  CommonProfile* _commonProfile = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  ILevelProgress* _levelProgress = nullptr;
};

}  // namespace Tidewell
