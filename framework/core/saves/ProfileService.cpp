/*
 * Keeps the profile sections in JSON files, one per section. InitializeAsync loads them, updates
 * the session data, marks each section ready, subscribes to its save requests and then saves
 * everything once. _canSave links loading and saving: LoadSections sets it, and ForbidSaving
 * clears it when a file can't be read or a damaged one can't be set aside, after which Save
 * refuses to write. Errors from the background write surface later, when Save or WaitForDisk calls
 * ReportDiskProblem.
 */
#include "framework/core/saves/ProfileService.h"

#include <filesystem>
#include <stdexcept>

#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/host/Application.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/InternetTime.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {
namespace {

// A truncated file can't be told from one of an older build that had fewer keys, so any problem marks the whole file as
// damaged.
Problems ReadSection(const std::string& text, ProfileSection& section, Problems& clamped) {
  Problems problems;
  const JsonValue tree = JsonValue::Parse(text, section.Name() + ".json", problems);
  // A text such as [1, 2] parses but holds no fields. The check of `problems` keeps a text that
  // failed to parse from being reported twice.
  if (problems.empty() && !tree.IsObject())
    problems.push_back({section.Name() + ".json", tree.Line(), "", "this is no saved section"});
  if (!tree.IsObject()) return problems;

  // Corrected numbers go to `clamped` and not into the result, so they don't make the file count
  // as damaged.
  const Problems wrong = ReadJson(tree, section.GetFields(), &section, JsonMode::Fill, &clamped);
  problems.insert(problems.end(), wrong.begin(), wrong.end());
  VersionNumber version;
  if (section.Version && !VersionNumber::Parse(*section.Version, version))
    problems.push_back({section.Name() + ".json", 0, "Version", '"' + *section.Version + "\" is no version number"});
  return problems;
}

std::string TextOf(const ProfileSection& section) { return WriteJson(section.GetFields(), &section, JsonMode::Fill); }
std::string FileNameOf(const ProfileSection& section) { return section.Name() + ".json"; }

}  // namespace

std::vector<RequireService> ProfileService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<SystemView>()};
}

void ProfileService::Construct(All<ProfileSection> sections, CommonProfile& commonProfile,
                               ServerProfileHelper* serverProfileHelper) {
  _sections = std::move(sections);
  _commonProfile = &commonProfile;
  // May be null, so it is checked before use.
  _serverProfileHelper = serverProfileHelper;
}

std::string ProfileService::ProfilesDirectory() { return Application::Get().PersistentDataPath() + "/profiles"; }
std::string ProfileService::GetSectionPath(const ProfileSection& section) {
  return ProfilesDirectory() + "/" + section.Name() + ".json";
}
bool ProfileService::IsFileExistsForSection(const ProfileSection& section) {
  return std::filesystem::exists(GetSectionPath(section));
}

Task<> ProfileService::InitializeAsync() {
  Log(Format("Prepare all profile sections. Total count is {0}", _sections.size()));
  // A malformed build version must fail here: written into the files, it would make them all count as damaged.
  [[maybe_unused]] const VersionNumber buildVersion(ProfileSection::GetBuildVersion());
  const std::set<ProfileSection*> created = LoadSections();

  Log("Update 'FirstOpen' and 'Session' in CommonProfile");
  if (_commonProfile->FirstOpen.IsNever()) _commonProfile->FirstOpen = InternetTime::UtcNow();
  _commonProfile->Session = _commonProfile->Session + 1;

  Log("Mark sections ready");
  for (auto* section : _sections) {
    // True tells the section that it has no usable file. The subscription follows, so a request
    // raised during this call isn't served by it; the full save below writes the section anyway.
    section->SectionLoaded(created.contains(section));
    AddDisposer(section->OnSaveRequested().Subscribe([this](ProfileSection* asking) { Save(asking); }));
  }
  Log("Save all sections");
  Save();
  return {};
}

std::set<ProfileSection*> ProfileService::LoadSections() {
  // False until here, so a save before loading is refused and can't overwrite files that nobody
  // has read.
  _canSave = true;
  // The data folder isn't writable, and the run has a temporary one.
  if (Application::Get().IsProgressLost()) _hasSaveFailed = true;
  try {
    _folder.Recover();
  } catch (const std::exception& exception) {
    ForbidSaving("Failed to load the last save from " + ProfilesDirectory(), exception);
  }

  // Starts with all sections and drops those that load, so missing, unreadable and damaged files
  // all leave their section in the set.
  std::set<ProfileSection*> created(_sections.begin(), _sections.end());
  std::vector<std::pair<ProfileSection*, std::string>> existing;
  std::string newNames;
  int newCount = 0;
  // All texts are read before the first is parsed. A read error in the last file thus clears
  // _canSave before LoadSection decides whether it may move a damaged one.
  for (auto* section : _sections) {
    try {
      if (auto text = _folder.Read(FileNameOf(*section)))
        existing.emplace_back(section, std::move(*text));
      else
        newNames += (newCount++ == 0 ? "" : ", ") + section->Name();
    } catch (const std::exception& exception) {
      ForbidSaving("Failed to load " + section->Name() + " from file " + GetSectionPath(*section), exception);
    }
  }
  if (newCount > 0) Log(Format("New section count is {0}: {1}", newCount, newNames));
  if (!existing.empty()) Log("Load existing sections from disk");
  for (const auto& [section, text] : existing)
    if (LoadSection(*section, text)) created.erase(section);
  return created;
}

bool ProfileService::LoadSection(ProfileSection& section, const std::string& text) {
  const std::string path = GetSectionPath(section);
  Log("Load section " + section.Name() + " from " + path);
  std::string error;
  try {
    Problems clamped;
    const Problems problems = ReadSection(text, section, clamped);
    if (problems.empty()) {
      if (!clamped.empty()) LogWarning("Corrected numbers in file " + path + ": " + Summarize(clamped));
      return true;
    }
    error = Summarize(problems);
  } catch (const std::exception& exception) {
    error = exception.what();
  }
  const std::string report = "Failed to load " + section.Name() + " from file " + path + ": " + error;
  // With saving forbidden nothing will overwrite the damaged file, so it stays in place.
  if (!_canSave) {
    LogError(report);
    return false;
  }
  try {
    LogError(report + ". The damaged file is now " + _folder.SetAside(FileNameOf(section)));
    _hasDamagedFile = true;
  } catch (const std::exception& exception) {
    // Without a copy, the next save would destroy the only remains of the file.
    ForbidSaving(report + ". Failed to keep a copy of it", exception);
  }
  return false;
}

// Doesn't set _hasSaveFailed itself. The save at the end of InitializeAsync is refused and sets
// it.
void ProfileService::ForbidSaving(const std::string& what, const std::exception& reason) {
  _canSave = false;
  LogError(what + ": " + reason.what() + ". Nothing is saved in this run, so that the files stay as they are.");
}

void ProfileService::Save(ProfileSection* section) {
  ReportDiskProblem();
  Log(section ? "Save profile section: " + section->Name() : "Save all profile sections");
  try {
    // Thrown inside the try block, so that a refusal is logged and flagged like a failed write.
    if (!_canSave) throw std::runtime_error("The saved progress has not been read, so it is not overwritten");
    SaveFolder::Texts texts;
    // All texts are built before the single Write, so an exception while building one leaves every
    // file untouched.
    for (const auto* one : section ? std::vector{section} : _sections) texts[FileNameOf(*one)] = TextOf(*one);
    if (!texts.empty()) _folder.Write(texts);
    // Cleared by the next success, unlike _hasSaveFailed, which stays true for the run.
    _hasWriteFailed = false;
  } catch (const std::exception& exception) {
    _hasWriteFailed = true;
    _hasSaveFailed = true;
    LogError("Can't save profile. See details below");
    LogException(exception);
  }
}

void ProfileService::WaitForDisk() {
  _folder.Wait();
  ReportDiskProblem();
}

bool ProfileService::HasLastSaveFailed() {
  WaitForDisk();
  // The flag covers errors thrown within Save; IsFlushed covers what the background thread hasn't
  // brought to the disk.
  return _hasWriteFailed || !_folder.IsFlushed();
}

void ProfileService::ReportDiskProblem() {
  const std::string problem = _folder.TakeProblem();
  if (problem.empty()) return;
  _hasSaveFailed = true;
  LogError("Can't save profile. See details below");
  LogException(std::runtime_error(problem));
}

void ProfileService::ResetAllSaves() {
  Log("Delete all profile sections");
  // A write still under way could otherwise bring back a file after its removal.
  WaitForDisk();
  try {
    for (auto* section : _sections) _folder.Remove(FileNameOf(*section));
    // With the list empty, a later save of all sections writes nothing.
    _sections.clear();
  } catch (const std::exception& exception) {
    LogError("Can't delete profile. See details below");
    LogException(exception);
  }
}

void ProfileService::Editor_SaveProfilesManually() {
  Save();
  if (_serverProfileHelper) _serverProfileHelper->SendProfilesToServer().Forget();
}

void ProfileService::Tick() {
  // Counts only once the service is ready, and in unscaled time, so a slowed or paused game clock
  // doesn't distort the sum.
  if (IsReady(State())) _commonProfile->TotalPlayTime = _commonProfile->TotalPlayTime + Time::UnscaledDelta();
}

}  // namespace Zolt::Core
