#pragma once
#include "engine/platform/DiskQueue.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/server/ServerProfileHelper.h"

namespace Zolt::Core {

// Loads every bound ProfileSection at start-up and saves them.
//
// Saving all sections is atomic: while their files are being replaced, a journal file holds all of them.
//
// Flushing takes longer than a frame, so Save() only writes the new texts beside the old files, where the next start
// finds them after a crash. A background thread flushes and renames them.
class ProfileService : public Service, public ITickable {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Profile"; }
  void Construct(All<ProfileSection> sections, CommonProfile& commonProfile, ServerProfileHelper* serverProfileHelper);

  // Saves one section, or all if null. Failures are logged.
  void Save(ProfileSection* section = nullptr);
  // Blocks until the background thread has flushed everything saved.
  void WaitForDisk();
  void ResetAllSaves();

  static std::string ProfilesDirectory();
  static std::string GetSectionPath(const ProfileSection& section);
  static bool IsFileExistsForSection(const ProfileSection& section);

  void Editor_SaveProfilesManually();
  void Tick() override;

 protected:
  Task<> InitializeAsync() override;

 private:
  void TakeUpUnfinishedSave(const ProfileSection& section);
  bool LoadSectionFromDisk(ProfileSection& section);
  void SaveAllToDisk();
  void TakeUpTornSave();
  void SaveSectionToDisk(const ProfileSection& section, const std::string& text);
  void ReportDiskProblem();

  std::vector<ProfileSection*> _sections;       // in binding order
  std::set<const ProfileSection*> _unreadable;  // their files are set aside before the next write
  CommonProfile* _commonProfile = nullptr;
  ServerProfileHelper* _serverProfileHelper = nullptr;
  DiskQueue _disk;
};

}  // namespace Zolt::Core
