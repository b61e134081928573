#include "framework/core/saves/ProfileService.h"

#include <filesystem>
#include <stdexcept>

#include "engine/data/JsonText.h"
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/InternetTime.h"
#include "framework/ui/SystemView.h"

namespace Zolt::Core {
namespace {

std::string Describe(const Problems& problems) {
  const std::string first = problems.front().ToText();
  return problems.size() == 1 ? first : Format("{0}; {1} more", first, problems.size() - 1);
}

// A truncated file can't be told from one of an older build that had fewer keys, so any problem marks the whole file as
// damaged.
Problems ReadSection(const std::string& text, ProfileSection& section) {
  Problems problems;
  const JsonValue tree = JsonValue::Parse(text, section.Name() + ".json", problems);
  if (problems.empty() && !tree.IsObject())
    problems.push_back({section.Name() + ".json", tree.Line(), "", "this is no saved section"});
  if (!tree.IsObject()) return problems;

  const Problems wrong = ReadJson(tree, section.GetFields(), &section, JsonMode::Fill);
  problems.insert(problems.end(), wrong.begin(), wrong.end());
  VersionNumber version;
  if (section.Version && !VersionNumber::Parse(*section.Version, version))
    problems.push_back({section.Name() + ".json", 0, "Version", '"' + *section.Version + "\" is no version number"});
  return problems;
}

std::string TextOf(const ProfileSection& section) { return WriteJson(section.GetFields(), &section, JsonMode::Fill); }
std::string TogetherPath() { return ProfileService::ProfilesDirectory() + "/all"; }

}  // namespace

std::vector<RequireService> ProfileService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<SystemView>()};
}

void ProfileService::Construct(All<ProfileSection> sections, CommonProfile& commonProfile,
                               ServerProfileHelper* serverProfileHelper) {
  _sections = std::move(sections);
  _commonProfile = &commonProfile;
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
  TakeUpTornSave();
  std::set<ProfileSection*> created;
  std::string names;
  for (auto* section : _sections) {
    TakeUpUnfinishedSave(*section);
    if (IsFileExistsForSection(*section)) continue;
    created.insert(section);
    names += (names.empty() ? "" : ", ") + section->Name();
  }
  if (!created.empty()) Log(Format("New section count is {0}: {1}", created.size(), names));
  if (created.size() < _sections.size()) Log("Load existing sections from disk");
  for (auto* section : _sections)
    if (!created.contains(section) && !LoadSectionFromDisk(*section)) created.insert(section);

  Log("Update 'FirstOpen' and 'Session' in CommonProfile");
  if (_commonProfile->FirstOpen.IsNever()) _commonProfile->FirstOpen = InternetTime::UtcNow();
  _commonProfile->Session = _commonProfile->Session + 1;

  Log("Mark sections ready");
  for (auto* section : _sections) {
    section->SectionLoaded(created.contains(section));
    AddDisposer(section->OnSaveRequested().Subscribe([this](ProfileSection* asking) { Save(asking); }));
  }
  Log("Save all sections");
  Save();
  return {};
}

void ProfileService::TakeUpUnfinishedSave(const ProfileSection& section) {
  const std::string path = GetSectionPath(section);
  try {
    const auto text = AtomicFile::ReadBeside(path);
    if (!text) return;
    Problems problems;
    const bool isWhole = JsonValue::Parse(*text, path, problems).IsObject() && problems.empty();
    if (isWhole)
      AtomicFile::MoveOver(path);
    else
      AtomicFile::RemoveBeside(path);
  } catch (const std::exception& exception) {
    LogException(exception);
  }
}

bool ProfileService::LoadSectionFromDisk(ProfileSection& section) {
  const std::string path = GetSectionPath(section);
  Log("Load section " + section.Name() + " from " + path);
  std::string error;
  try {
    const Problems problems = ReadSection(AtomicFile::Read(path).value_or(""), section);
    if (problems.empty()) return true;
    error = Describe(problems);
  } catch (const std::exception& exception) {
    error = exception.what();
  }
  LogError("Failed to load " + section.Name() + " from file " + path + ": " + error);
  _unreadable.insert(&section);
  return false;
}

void ProfileService::Save(ProfileSection* section) {
  ReportDiskProblem();
  Log(section ? "Save profile section: " + section->Name() : "Save all profile sections");
  try {
    if (section)
      SaveSectionToDisk(*section, TextOf(*section));
    else
      SaveAllToDisk();
  } catch (const std::exception& exception) {
    LogError("Can't save profile. See details below");
    LogException(exception);
  }
}

void ProfileService::SaveAllToDisk() {
  std::vector<std::string> texts;
  std::string together;
  for (auto* section : _sections) {
    texts.push_back(TextOf(*section));
    together += (together.empty() ? "{\"" : ",\"") + section->Name() + "\":" + texts.back();
  }
  AtomicFile::WriteBeside(TogetherPath(), together + "}");
  for (std::size_t i = 0; i < _sections.size(); ++i) SaveSectionToDisk(*_sections[i], texts[i]);
  AtomicFile::RemoveBeside(TogetherPath());
}

void ProfileService::TakeUpTornSave() {
  try {
    const auto text = AtomicFile::ReadBeside(TogetherPath());
    if (!text) return;
    Problems problems;
    const JsonValue together = JsonValue::Parse(*text, TogetherPath(), problems);
    for (auto* section : _sections) {
      const JsonValue* saved = problems.empty() ? together.Find(section->Name()) : nullptr;
      if (saved) AtomicFile::WriteBeside(GetSectionPath(*section), saved->ToText(JsonLayout::Compact));
    }
    AtomicFile::RemoveBeside(TogetherPath());
  } catch (const std::exception& exception) {
    LogException(exception);
  }
}

void ProfileService::SaveSectionToDisk(const ProfileSection& section, const std::string& text) {
  const std::string path = GetSectionPath(section);
  AtomicFile::WriteBeside(path, text);
  if (_unreadable.contains(&section)) {
    LogWarning("The unreadable file of " + section.Name() + " is now " + AtomicFile::KeepSideCopy(path));
    _unreadable.erase(&section);
  }
  _disk.MoveOver(path);
}

void ProfileService::WaitForDisk() {
  _disk.Wait();
  ReportDiskProblem();
}

void ProfileService::ReportDiskProblem() {
  const std::string problem = _disk.TakeProblem();
  if (problem.empty()) return;
  LogError("Can't save profile. See details below");
  LogException(std::runtime_error(problem));
}

void ProfileService::ResetAllSaves() {
  Log("Delete all profile sections");
  WaitForDisk();
  try {
    for (auto* section : _sections) {
      AtomicFile::RemoveBeside(GetSectionPath(*section));
      AtomicFile::Remove(GetSectionPath(*section));
    }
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
  if (IsReady(State())) _commonProfile->TotalPlayTime = _commonProfile->TotalPlayTime + Time::UnscaledDelta();
}

}  // namespace Zolt::Core
