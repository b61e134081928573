/*
 * Counts frame time towards the next autosave and passes both timed and requested saves to the
 * profile saver. Construct() must come before either kind of save.
 */
#include "game/foundation/session/ProfilesMediator.h"

#include "engine/core/FrameLoop.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/ApplicationConfig.h"

namespace Tidewell {

void ProfilesMediator::Construct(ApplicationConfig& applicationConfig, ProfileSaverService& profileSaverService) {
  _applicationConfig = &applicationConfig;
  _profileSaverService = &profileSaverService;
}

void ProfilesMediator::Save() {
  CoreLogger::Log("ProfilesMediator", "Save profiles");
  // Time beyond the cooldown is dropped, not carried over: with a cooldown of 30, a save at 30.02
  // starts again from 0.
  _timer = 0;
  _profileSaverService->Save();
}

void ProfilesMediator::TryStartTimer() {
  // Repeated calls keep the one subscription, so time isn't counted twice per frame. Dispose()
  // leaves the flag set, so the timer can't be started again afterwards.
  if (std::exchange(_isTimerStarted, true)) return;
  _updateDisposable = FrameLoop::Get().EveryUpdate.Subscribe([this] { Update(); });
}

void ProfilesMediator::Dispose() { _updateDisposable.Dispose(); }

void ProfilesMediator::Update() {
  _timer += Time::Delta();
  if (_timer >= static_cast<float>(_applicationConfig->AutoSaveCooldown)) Save();
}

}  // namespace Tidewell
