#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
class PlayedTimeProvider;
}  // namespace Zolt::Core

namespace Tidewell {

class ApplicationConfig;
class GameAnalyticsProfile;

// Sends RetentionEvent once per installation, when the total played time exceeds RetentionEventTimeSec. Checks once a
// second, from the first module's start on.
class PlayedTimeAnalytics : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(AnalyticsService& analyticsService, PlayedTimeProvider& playedTimeProvider,
                 GameAnalyticsProfile& analyticsProfile, ApplicationConfig& applicationConfig,
                 CommonProfile& commonProfile);
  void Begin() override;
  void Dispose() override { _disposable.Cancel(); }

 private:
  Task<> WaitForEventTime(CancellationToken token);
  bool IsEventTimePassed() const;
  void OnEventTimePassed();

  GameAnalyticsProfile* _analyticsProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  ApplicationConfig* _applicationConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  CancellationSource _disposable;
  bool _isInitialized = false;
};

}  // namespace Tidewell
