#pragma once
#include "engine/platform/DiskQueue.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/server/ServerProfileHelper.h"

namespace Zolt::Core {

// Reads every section of the player's progress at the start, and writes them.
//
// All sections are saved together or not at all: while their files are written one after another, one more holds all
// of them.
//
// Flushing a file takes the disk some milliseconds, more than a frame has for all of them. So Save() only leaves the
// new texts beside the old files, where the next start finds them whatever becomes of the program; another thread
// flushes them and moves them over the old ones.
class ProfileService : public Service, public ITickable {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Profile"; }
  void Construct(All<ProfileSection> sections, CommonProfile& commonProfile, ServerProfileHelper* serverProfileHelper);

  // One section, or every one.
  void Save(ProfileSection* section = nullptr);
  // Until the files themselves hold what was saved.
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

  std::vector<ProfileSection*> _sections;       // in the order in which they were bound
  std::set<const ProfileSection*> _unreadable;  // their files are kept before they are written again
  CommonProfile* _commonProfile = nullptr;
  ServerProfileHelper* _serverProfileHelper = nullptr;
  DiskQueue _disk;
};

}  // namespace Zolt::Core
