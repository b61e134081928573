#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/config/ConfigSection.h"
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/debug/pages/ConfigGUI.h"

namespace Zolt::Core {

// Loads every bound ConfigSection at start-up.
// As the debug menu's page "Configs" it lets a developer edit them, and saves the edits as override files.
class ConfigService : public Service, public IDebugEntry {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Config"; }
  // `editor` is bound only in development builds.
  void Construct(All<ConfigSection> sections, ConfigGUI* editor);

  // The folder of override files, which development builds prefer to the shipped ones.
  static std::string PathInPersistentData();
  void SaveCurrentConfigOnDevice();
  void DeleteConfigsFromPersistentData();

  std::string Name() const override { return "Configs"; }
  bool Foldable() const override { return true; }
  float SortingWeight() const override { return 1; }
  DebugEntryResult Draw(Prefs& prefs) override;

 protected:
  Task<> InitializeAsync() override;

 private:
  std::vector<ConfigSection*> _sections;
  ConfigGUI* _editor = nullptr;
};

}  // namespace Zolt::Core
