#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class ProfileSaverService;
}

namespace Tidewell {

class ApplicationConfig;

// Saves all profiles on request and, after the first TryStartTimer(), every AutoSaveCooldown seconds.
class ProfilesMediator : public Object, public IDisposable {
 public:
  void Construct(ApplicationConfig& applicationConfig, ProfileSaverService& profileSaverService);

  // Also restarts the autosave interval.
  void Save();
  void TryStartTimer();
  void Dispose() override;

 private:
  void Update();

  ApplicationConfig* _applicationConfig = nullptr;
  ProfileSaverService* _profileSaverService = nullptr;
  Subscription _updateDisposable;
  float _timer = 0;
  bool _isTimerStarted = false;
};

}  // namespace Tidewell
