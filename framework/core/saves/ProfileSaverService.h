#pragma once
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

// Triggers saves: when a module unloads, on focus loss and on quit.
class ProfileSaverService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  void Construct(CommonProfile& commonProfile, ProfileService& profileService, IModuleHistory& moduleHistory);

  // Saves one section, or all if null.
  void Save(ProfileSection* section = nullptr);
  void Terminate() override;

 protected:
  Task<> InitializeAsync() override;

 private:
  void SaveBeforePause();

  CommonProfile* _commonProfile = nullptr;
  ProfileService* _profileService = nullptr;
  IModuleHistory* _moduleHistory = nullptr;
  Subscription _moduleUnloaded;
};

}  // namespace Zolt::Core
