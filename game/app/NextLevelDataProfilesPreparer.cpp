#include "game/app/NextLevelDataProfilesPreparer.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

void NextLevelDataProfilesPreparer::Construct(All<ILevelDataProfile> levelDataProfiles, CommonProfile& commonProfile,
                                              PlayedTimeProvider& playedTimeProvider,
                                              AnalyticsService& analyticsService,
                                              PlayerProgressProfile& playerProgressProfile) {
  _levelDataProfiles = std::move(levelDataProfiles);
  _commonProfile = &commonProfile;
  _playedTimeProvider = &playedTimeProvider;
  _analyticsService = &analyticsService;
  _playerProgressProfile = &playerProgressProfile;
}

void NextLevelDataProfilesPreparer::TryPrepareProfilesForNextLevel() {
  if (!_playerProgressProfile->GoToNextLevel) return;

  const PlayedTimeInfo& opened = _playerProgressProfile->LocationPlayedTimeInfo;
  const double realSeconds = (InternetTime::UtcNow() - opened.RealTime()).TotalSeconds();
  _analyticsService->LogEvent(
      LocationCloseEvent(_commonProfile->LevelsPassedCount + 1, static_cast<int>(std::max(0.0, realSeconds)),
                         static_cast<int>(_playedTimeProvider->GetPlayedTime() - opened.GameTime())));

  for (auto* profile : _levelDataProfiles) profile->ClearLevelData();
  _playerProgressProfile->GoToNextLevel = false;
  _commonProfile->LevelsPassedCount = _commonProfile->LevelsPassedCount + 1;
  _playerProgressProfile->LocationPlayedTimeInfo =
      PlayedTimeInfo(_playedTimeProvider->GetPlayedTime(), InternetTime::UtcNow());

  _analyticsService->LogEvent(LocationUnlockEvent(std::to_string(_commonProfile->LevelsPassedCount + 1)));
}

}  // namespace Tidewell
