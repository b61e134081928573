/*
 * Polls the total played time in a background task and logs a single RetentionEvent once the
 * configured limit is passed. Construct must run before Begin, which already reads the profile.
 */
#include "game/foundation/analytics/PlayedTimeAnalytics.h"

#include "engine/core/Time.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/saves/GameAnalyticsProfile.h"

namespace Tidewell {

void PlayedTimeAnalytics::Construct(AnalyticsService& analyticsService, PlayedTimeProvider& playedTimeProvider,
                                    GameAnalyticsProfile& analyticsProfile, ApplicationConfig& applicationConfig,
                                    CommonProfile& commonProfile) {
  _analyticsService = &analyticsService;
  _playedTimeProvider = &playedTimeProvider;
  _analyticsProfile = &analyticsProfile;
  _applicationConfig = &applicationConfig;
  _commonProfile = &commonProfile;
}

void PlayedTimeAnalytics::Begin() {
  // The first flag stops a repeated Begin from starting a second loop; the profile's flag covers
  // an event that was already sent.
  if (_isInitialized || _analyticsProfile->IsRetentionEventSend) return;
  _isInitialized = true;
  WaitForEventTime(_disposable).Forget();
}

Task<> PlayedTimeAnalytics::WaitForEventTime(CancellationToken token) {
  do {
    // Waits before the first check, so the event comes a second after Begin at the earliest.
    co_await Seconds(1, token);
  } while (!IsEventTimePassed());
  OnEventTimePassed();
}

bool PlayedTimeAnalytics::IsEventTimePassed() const {
  // Played time is in milliseconds: a limit of 600 seconds becomes 600000, and exactly 600000 does
  // not pass yet.
  return _playedTimeProvider->GetPlayedTime() > _applicationConfig->RetentionEventTimeSec * 1000;
}

void PlayedTimeAnalytics::OnEventTimePassed() {
  _analyticsProfile->IsRetentionEventSend = true;
  _analyticsService->LogEvent(RetentionEvent(_commonProfile->LevelNumber()));
}

}  // namespace Tidewell
