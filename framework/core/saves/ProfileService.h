#pragma once
#include "engine/platform/SaveFolder.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/server/ServerProfileHelper.h"

namespace Zolt::Core {

// Loads every bound ProfileSection at start-up and saves them.
//
// A save is atomic and doesn't wait for the disk (see SaveFolder). A damaged file is set aside and its section starts
// anew. If a file can't be read at all, nothing is saved in this run: the sections depend on each other.
class ProfileService : public Service, public ITickable {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Profile"; }
  void Construct(All<ProfileSection> sections, CommonProfile& commonProfile, ServerProfileHelper* serverProfileHelper);

  // Saves one section, or all if null. Failures are logged.
  void Save(ProfileSection* section = nullptr);
  // Blocks until the background thread has flushed everything saved.
  void WaitForDisk();
  // Whether the last save failed, also in the background. Waits for the disk.
  bool HasLastSaveFailed();
  // Each stays true once it has happened: a section has started anew, because its file is damaged; a save has failed.
  const Property<bool>& HasDamagedFile() const { return _hasDamagedFile; }
  const Property<bool>& HasSaveFailed() const { return _hasSaveFailed; }
  void ResetAllSaves();

  static std::string ProfilesDirectory();
  static std::string GetSectionPath(const ProfileSection& section);
  static bool IsFileExistsForSection(const ProfileSection& section);

  void Editor_SaveProfilesManually();
  void Tick() override;

 protected:
  Task<> InitializeAsync() override;

 private:
  // Returns the sections that have no usable file.
  std::set<ProfileSection*> LoadSections();
  bool LoadSection(ProfileSection& section, const std::string& text);
  void ForbidSaving(const std::string& what, const std::exception& reason);
  void ReportDiskProblem();

  std::vector<ProfileSection*> _sections;  // in binding order
  CommonProfile* _commonProfile = nullptr;
  ServerProfileHelper* _serverProfileHelper = nullptr;
  SaveFolder _folder{ProfilesDirectory()};
  bool _canSave = false;
  bool _hasWriteFailed = false;
  Property<bool> _hasDamagedFile;
  Property<bool> _hasSaveFailed;
};

}  // namespace Zolt::Core
