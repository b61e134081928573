/*
 * Turns events into saves: an unloaded module, a change of the session number, loss of focus, a
 * request from the application and quitting. They all go through Save, which forwards to
 * ProfileService only while this service is ready. On focus loss and quitting, SaveBeforePause
 * first records the moment.
 */
#include "framework/core/saves/ProfileSaverService.h"

#include "engine/host/Application.h"
#include "framework/core/network/InternetTime.h"

namespace Zolt::Core {

std::vector<RequireService> ProfileSaverService::Requirements() const { return {RequireService::Of<ProfileService>()}; }

void ProfileSaverService::Construct(CommonProfile& commonProfile, ProfileService& profileService,
                                    IModuleHistory& moduleHistory) {
  _commonProfile = &commonProfile;
  _profileService = &profileService;
  _moduleHistory = &moduleHistory;
}

Task<> ProfileSaverService::InitializeAsync() {
  Application& application = Application::Get();
  // Held in a member instead of going to AddDisposer, so that Terminate can end it before
  // Service::Terminate runs.
  _moduleUnloaded = _moduleHistory->OnModuleUnloaded().Subscribe([this] { Save(); });
  AddDisposer(_commonProfile->Session.Subscribe([this](int) { Save(_commonProfile); }));
  AddDisposer(application.FocusChanged.Subscribe([this](bool hasFocus) {
    if (!hasFocus) SaveBeforePause();
  }));
  application.SaveProgress = [this] {
    Save();
    return !_profileService->HasLastSaveFailed();
  };
  // The callback captures this service, so it is cleared when the service's disposers run.
  AddDisposer(Subscription([&application] { application.SaveProgress = nullptr; }));
  AddDisposer(application.Quitting.Subscribe([this] {
    SaveBeforePause();
    if (_profileService->HasLastSaveFailed()) Application::Get().MarkProgressAsLost();
  }));
  return {};
}

void ProfileSaverService::Terminate() {
  _moduleUnloaded.Dispose();
  Service::Terminate();
}

void ProfileSaverService::SaveBeforePause() {
  // Set before saving, so that the written profile contains it.
  _commonProfile->PauseTime = InternetTime::UtcNow();
  Save();
}

void ProfileSaverService::Save(ProfileSection* section) {
  // A request that comes before the service is ready is dropped without a message. Only a disabled
  // state logs an error.
  if (IsReady(State()))
    _profileService->Save(section);
  else if (IsDisabled(State()))
    LogError(Format("Can't save profile because {0} is {1}", "State", State()));
}

}  // namespace Zolt::Core
