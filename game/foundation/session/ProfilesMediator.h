#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class ProfileSaverService;
}

namespace Tidewell {

class ApplicationConfig;

// Writes the player's progress to the disk: when somebody asks for it, and from the first TryStartTimer on every so
// many seconds.
class ProfilesMediator : public Object, public IDisposable {
 public:
  void Construct(ApplicationConfig& applicationConfig, ProfileSaverService& profileSaverService);

  // Also begins a new interval.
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
