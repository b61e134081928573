/*
 * Runs the diagnostic page and links the saved monitor states to the performance monitor.
 * Initialize starts a task that waits for the profile, enables the monitor and subscribes to the
 * state of each module. After that the page only writes to the profile, and the subscriptions pass
 * the new states on. Draw builds the page from top to bottom and asks the menu to close if a log
 * button was pressed.
 */
#include "framework/debug/pages/DiagnosticEntry.h"

#include <csignal>
#include <future>

#include "engine/core/Rounding.h"
#include "engine/host/Application.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/util/InputUtility.h"
#include "framework/core/util/StringExtension.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/debug/menu/DebugMenu.h"
#include "framework/debug/menu/LogConsole.h"
#include "framework/debug/menu/PerformanceMonitor.h"
#include "framework/ui/system/VersionPanel.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// Ties a module to its caption and to the profile property that holds its state. The pointer to
// member lets the table be constant, with no profile at hand.
struct MonitorColumn {
  const char* Label;
  PerformanceMonitor::Module Module;
  Property<MonitorModuleState> CommonProfile::* State;
};
constexpr MonitorColumn MonitorColumns[] = {
    {"[FPS]", PerformanceMonitor::Module::Fps, &CommonProfile::MonitorFpsState},
    {"[RAM]", PerformanceMonitor::Module::Ram, &CommonProfile::MonitorRamState},
    {"[AUDIO]", PerformanceMonitor::Module::Audio, &CommonProfile::MonitorAudioState},
    {"[ADVANCED]", PerformanceMonitor::Module::Advanced, &CommonProfile::MonitorAdvancedState}};

// An exception that leaves a thread ends the process, so it is carried back and logged here.
void ThrowOnAnotherThread() {
  try {
    // The launch policy forces a separate thread; get() waits for it and rethrows its exception
    // here.
    std::async(std::launch::async, [] { throw std::runtime_error("Threaded Exception"); }).get();
  } catch (const std::exception& exception) {
    Log::Exception(exception.what());
  }
}

void DrawTestFailures() {
  constexpr float ButtonHeight = 35;
  Gui::Row row;
  {
    const auto section = GUITools::BeginSectionScope("Exceptions");
    Gui::Row buttons;
    // Leaves Draw as a real exception. The test buttons come last on the page, so the other parts
    // have been drawn by then.
    if (Gui::Button("Simple", 0, ButtonHeight)) throw std::runtime_error("Simple Exception");
    if (Gui::Button("Threaded", 0, ButtonHeight)) ThrowOnAnotherThread();
  }
  const auto section = GUITools::BeginSectionScope("Crashes");
  if (Gui::Button("Fatal", 0, ButtonHeight)) std::raise(SIGSEGV);
}

}  // namespace

// The console and the monitor may be null, so they come as pointers and are tested before use; the
// references are required.
void DiagnosticEntry::Construct(ProfileService& profileService, CommonProfile& profile, VersionPanel& versionPanel,
                                IModuleHistory& history, NetworkService& networkService, LogConsole* console,
                                PerformanceMonitor* monitor) {
  _profileService = &profileService;
  _profile = &profile;
  _versionPanel = &versionPanel;
  _history = &history;
  _network = &networkService;
  _console = console;
  _monitor = monitor;
  // The captions must follow the order of MonitorModuleState, because DrawMonitor converts between
  // a caption's index and a state.
  for (const char* state : {"FULL", "TEXT", "BASIC", "BACKGROUND", "OFF"})
    _content.push_back(Utilities::StringExtension::Truncate(state, 6));
}

void DiagnosticEntry::Initialize() {
  if (_monitor) StartMonitor().Forget();
}

Task<> DiagnosticEntry::StartMonitor() {
  // The saved states are read only after the profile has loaded.
  co_await _profileService->LoadAwaiter();
  _monitor->Enable();
  // The module is captured by value, and the callbacks use `this`, so _subscriptions holds them as
  // a member of this object.
  for (const MonitorColumn& column : MonitorColumns)
    _subscriptions += (_profile->*column.State).Subscribe([this, module = column.Module](MonitorModuleState state) {
      _monitor->SetModuleState(module, state);
    });
}

DebugEntryResult DiagnosticEntry::Draw(Prefs&) {
  DrawSwitches();
  // Shows 0 without a monitor, and also while the frame rate module has no samples.
  GUITools::DrawField("Current FPS:", std::to_string(Round::Truncate(_monitor ? _monitor->CurrentFps() : 0.0f)));
  DrawLoadTimes();
  _profile->LogsWidgetEnabled = Gui::Toggle(_profile->LogsWidgetEnabled, "Enable Logs Widget");
  DrawProfileAndPanelButtons();
  // The null test must come first, since DrawLogs uses the console unchecked.
  const bool closesMenu = _console && DrawLogs();
  DrawMonitor();
  DrawTestFailures();
  return closesMenu ? DebugEntryResult::Close : DebugEntryResult::Nothing;
}

void DiagnosticEntry::DrawSwitches() {
  // A reference to the application's own setting, so an edit takes effect without a separate apply
  // step.
  int& frameRate = Application::Get().TargetFrameRate;
  frameRate = GUITools::DrawField("Target FPS:", frameRate, -1, 90);
  _network->ForceDisabled = Gui::Toggle(_network->ForceDisabled, "Emulate Disable Network");
  DebugMenu::SetDetectShakeEnabled(Gui::Toggle(DebugMenu::DetectShakeEnabled(), "Open debug panel by shaking"));
  if (Gui::Button("Force dispose all input lockers")) {
    InputUtility::ForceDebugDisposeEventSystem();
    InputUtility::ForceDebugUiRaycastingDispose();
  }
}

void DiagnosticEntry::DrawLoadTimes() {
  const auto section = GUITools::BeginSectionScope("Average Load Time");
  for (const auto& [scene, seconds] : _history->GetAverageLoadingTime())
    GUITools::DrawField(scene + ":", Format("{0}", seconds));
}

void DiagnosticEntry::DrawProfileAndPanelButtons() {
  {
    Gui::Column column;
    if (Gui::Button("Reset all profiles")) {
      _profileService->ResetAllSaves();
      // Kept in a member so that the notice stays in later passes, not just in the one where the
      // button was pressed.
      _wereProfilesReset = true;
    }
    if (_wereProfilesReset) Gui::Label("Nothing is saved until you press Restart.");
  }
  // Read once, so the caption and the action of the button agree within a pass.
  const bool isShown = _versionPanel->IsActiveAndEnabled();
  if (Gui::Button(isShown ? "Disable version panel" : "Enable version panel"))
    _versionPanel->Owner().SetActive(!isShown);
}

bool DiagnosticEntry::DrawLogs() {
  const auto section = GUITools::BeginSectionScope("Logs");
  Gui::Row row;
  // All three buttons are drawn before any action runs; joining the calls with || would hide the
  // later ones after a press.
  const bool opens = Gui::Button("Open Console"), copies = Gui::Button("Copy All"), shares = Gui::Button("Share All");
  if (opens) _console->ShowLogWindow();
  if (copies) Application::Get().CopyToClipboard(_console->GetAllLogs());
  if (shares) _console->ShareAllLogs();
  return opens || copies || shares;
}

void DiagnosticEntry::DrawMonitor() {
  const auto section = GUITools::BeginSectionScope("Performance Monitor");
  Gui::Row row;
  for (const MonitorColumn& column : MonitorColumns) {
    Gui::Column group;
    Gui::Label(column.Label);
    auto& state = _profile->*column.State;
    // Index 2, for example, is BASIC. The monitor is not called here: it learns of the new state
    // through the subscription from StartMonitor.
    state = static_cast<MonitorModuleState>(Gui::SelectionGrid(static_cast<int>(state.Get()), _content));
  }
}

}  // namespace Zolt::Core
