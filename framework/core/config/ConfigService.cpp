/*
 * Fills the bound config sections at start-up and, through a debug page, writes edited values back
 * as override files. Construct hands over the section pointers, InitializeAsync reads values into
 * those objects, and Draw later edits the same objects. ConfigHelper does the file work in both
 * directions, so an edit saved by Draw is read again by InitializeAsync in the next run of a
 * development build.
 */
#include "framework/core/config/ConfigService.h"

#include <filesystem>

#include "engine/gui/Gui.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/config/ConfigHelper.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

std::vector<RequireService> ConfigService::Requirements() const { return {RequireService::Of<SystemView>()}; }

void ConfigService::Construct(All<ConfigSection> sections, ConfigGUI* editor) {
  _sections = std::move(sections);
  _editor = editor;
}

std::string ConfigService::PathInPersistentData() { return ConfigHelper::PathInPersistentData(); }

Task<> ConfigService::InitializeAsync() {
  const bool allowOverrides = BuildInfo::Type() == BuildType::Development;
  Log(Format("Load configs. Allow load from persistent data: {0}", allowOverrides));
  // A section takes its values from one file only. The shipped file is the fallback for a missing
  // or damaged override, not a base beneath it.
  for (auto* section : _sections)
    if (!allowOverrides || !ConfigHelper::TryPopulateFromPersistentDataTo(*section))
      ConfigHelper::PopulateFromAddressedAssetsTo(*section);
  // A separate loop, so that a section's OnConfigLoaded can already read the values of the other
  // sections.
  for (auto* section : _sections) section->OnConfigLoaded();
  return {};
}

void ConfigService::SaveCurrentConfigOnDevice() {
  Log("Save configs to " + PathInPersistentData());
  for (const auto* section : _sections) ConfigHelper::SaveSectionToPersistentData(*section);
}

void ConfigService::DeleteConfigsFromPersistentData() {
  Log("Resetting config to default (from build)");
  const std::string folder = PathInPersistentData();
  if (!std::filesystem::exists(folder)) return;
  Log("Delete directory " + folder);
  // With an error code, a failed deletion is logged instead of thrown.
  std::error_code error;
  std::filesystem::remove_all(folder, error);
  if (error) LogError("Can't delete " + folder + ": " + error.message());
}

DebugEntryResult ConfigService::Draw(Prefs& prefs) {
  if (Gui::Button("ResetCurrentConfigToDefault")) {
    DeleteConfigsFromPersistentData();
    // Deleting the files leaves the sections in memory as they were. The shipped values come back
    // only when InitializeAsync runs again.
    return DebugEntryResult::Restart;
  }
  // Before the sections are filled, an edit would save their constructors' values over the shipped ones.
  if (!_editor || !IsReady(State())) return DebugEntryResult::Nothing;
  // One edit writes override files for all sections, not just the changed one.
  if (Gui::WasEdited([&] { _editor->DrawAllEntries(prefs, _sections); })) SaveCurrentConfigOnDevice();
  return DebugEntryResult::Nothing;
}

}  // namespace Zolt::Core
