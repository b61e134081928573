#pragma once
#include "framework/core/CommonConfig.h"
#include "framework/core/CommonProfile.h"
#include "framework/core/ServerProfileHelper.h"
#include "framework/core/Service.h"

namespace Zolt::Core {

// Reads every section of the player's progress at the start, and writes them.
class ProfileService : public Service, public ITickable {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Profile"; }
  void Construct(All<ProfileSection> sections, CommonProfile& commonProfile, CommonConfig& commonConfig,
                 ServerProfileHelper* serverProfileHelper);

  // One section, or every one.
  void Save(ProfileSection* section = nullptr);
  void ResetAllSaves();

  static std::string ProfilesDirectory();
  static std::string GetSectionPath(const ProfileSection& section);
  static bool IsFileExistsForSection(const ProfileSection& section);

  void Editor_SaveProfilesManually();
  void Tick() override;

 protected:
  Task<> InitializeAsync() override;

 private:
  bool LoadSectionFromDisk(ProfileSection& section);
  void SaveSectionToDisk(ProfileSection& section);

  std::vector<ProfileSection*> _sections;  // in the order in which they were bound
  std::set<ProfileSection*> _damaged;      // their files are kept before they are written again
  CommonProfile* _commonProfile = nullptr;
  CommonConfig* _commonConfig = nullptr;
  ServerProfileHelper* _serverProfileHelper = nullptr;
};

}  // namespace Zolt::Core
