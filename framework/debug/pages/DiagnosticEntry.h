#pragma once
#include "framework/Framework.h"
#include "framework/debug/menu/IDebugEntry.h"

namespace Zolt::Core {

class CommonProfile;
class LogConsole;
class NetworkService;
class PerformanceMonitor;
class ProfileService;
class VersionPanel;
struct IModuleHistory;

// The debug menu's page for frame rate, network emulation, loading times, logs, the performance monitor and test
// failures. It also starts the monitor and keeps its modules in the states saved in CommonProfile.
class DiagnosticEntry : public Object, public IDebugEntry, public IInitializable {
 public:
  void Construct(ProfileService& profileService, CommonProfile& profile, VersionPanel& versionPanel,
                 IModuleHistory& history, NetworkService& networkService, LogConsole* console,
                 PerformanceMonitor* monitor);
  void Initialize() override;

  std::string Name() const override { return "Diagnostic"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 0; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  Task<> StartMonitor();
  void DrawSwitches();
  void DrawLoadTimes();
  void DrawProfileAndPanelButtons();
  // Returns whether one of its buttons was pressed.
  bool DrawLogs();
  void DrawMonitor();

  ProfileService* _profileService = nullptr;
  CommonProfile* _profile = nullptr;
  VersionPanel* _versionPanel = nullptr;
  IModuleHistory* _history = nullptr;
  NetworkService* _network = nullptr;
  LogConsole* _console = nullptr;
  PerformanceMonitor* _monitor = nullptr;
  std::vector<std::string> _content;  // captions of the monitor's states
  bool _wereProfilesReset = false;
  Subscriptions _subscriptions;
};

}  // namespace Zolt::Core
