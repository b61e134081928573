/*
 * Moves the saves on from a finished farm to the next one. It reports the time spent on the old
 * farm, clears the level data, raises the passed count, restarts the clock and reports the new
 * farm. The order matters, because the first report needs values that the later steps overwrite.
 */
#include "game/app/NextLevelDataProfilesPreparer.h"

#include "engine/core/Rounding.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/ILevelProgress.h"

namespace Tidewell {

void NextLevelDataProfilesPreparer::Construct(All<ILevelDataProfile> levelDataProfiles, CommonProfile& commonProfile,
                                              PlayedTimeProvider& playedTimeProvider,
                                              AnalyticsService& analyticsService, ILevelProgress& levelProgress) {
  _levelDataProfiles = std::move(levelDataProfiles);
  _commonProfile = &commonProfile;
  _playedTimeProvider = &playedTimeProvider;
  _analyticsService = &analyticsService;
  _levelProgress = &levelProgress;
}

void NextLevelDataProfilesPreparer::TryPrepareProfilesForNextLevel() {
  if (!_levelProgress->IsLevelFinished()) return;

  // A reference to the stored record, which is replaced further down, so both durations must be
  // worked out before that.
  PlayedTimeInfo& opened = _levelProgress->GetLocationPlayedTimeInfo();
  const double realSeconds = InternetTime::TimeSince(opened.RealTime).TotalSeconds();
  // Carries two durations: real time elapsed, and time played. Opening at played time 1000 and
  // leaving at 1600 gives 600, however long the game was closed between.
  _analyticsService->LogEvent(
      LocationCloseEvent(_commonProfile->LevelNumber(), Round::Truncate(realSeconds),
                         static_cast<int>(_playedTimeProvider->GetPlayedTime() - opened.GameTime)));

  for (auto* profile : _levelDataProfiles) profile->ClearLevelData();
  // Lowering the flag makes a repeated call return at the top, so one finished farm is counted
  // once.
  _levelProgress->SetLevelFinished(false);
  _commonProfile->LevelsPassedCount = _commonProfile->LevelsPassedCount + 1;
  _levelProgress->GetLocationPlayedTimeInfo() =
      PlayedTimeInfo(_playedTimeProvider->GetPlayedTime(), InternetTime::UtcNow());

  // Logged after the count has gone up, whereas the closing event was logged before.
  _analyticsService->LogEvent(LocationUnlockEvent(std::to_string(_commonProfile->LevelNumber())));
}

}  // namespace Tidewell
