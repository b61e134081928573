#pragma once
#include "engine/core/LogReceiver.h"
#include "engine/draw/Rect.h"
#include "framework/Framework.h"
#include "framework/core/saves/Prefs.h"
#include "framework/debug/menu/IDebugEntry.h"
#include "framework/debug/menu/IGuiRenderable.h"

namespace Engine {
class CanvasGroup;
}

namespace Zolt::Core {

class CommonProfile;
class LogConsole;
class Service;
class UserInfo;
struct IAdsMediator;
struct IModuleHistory;

// Bind one to replace the way in which the debug menu restarts the application.
struct IAppReloader {
  virtual ~IAppReloader() = default;
  virtual void ReloadApp() = 0;
};

// The overlay menu of development builds: general data, the states of the services while one is not ready, and every
// IDebugEntry. While it is open, its background blocks touches to the game and the banner is hidden.
class DebugMenu : public Object, public IInitializable, public IDisposable, public IGuiRenderable {
 public:
  static constexpr int Width = 380;  // of the safe area, in GUI units

  void Construct(All<Service> services, All<IDebugEntry> debugEntries, UserInfo& userInfo, CommonProfile& profile,
                 IModuleHistory& moduleHistory, IAdsMediator& adsMediator,
                 Named<"DEBUG_BACKGROUND", CanvasGroup> background, IAppReloader* reloader, LogConsole* console);
  void Initialize() override;
  void Dispose() override;
  void GuiRender() override;

  void Open();
  void Close();
  // Without an IAppReloader: Application::Restart().
  void ReloadApp();

  // A preference, on by default.
  static bool DetectShakeEnabled();
  static void SetDetectShakeEnabled(bool isEnabled);

  // The safe area in GUI units, as of the last pass in which the menu was open.
  Engine::Rect Rect;

 private:
  static constexpr const char* KeyDetectShakeEnabled = "Debug.DetectShakeEnabled";

  void AddEntries(Container& container);
  void RemoveEntries(Container& container);
  void LogsHandler(LogLevel level);
  glm::vec2 ScrollPosition() { return _prefs.GetVector2("ScrollPosition"); }
  void SetScrollPosition(glm::vec2 position) { _prefs.SetVector2("ScrollPosition", position); }

  std::vector<IDebugEntry*> SortedEntries() const;
  void DrawGeneralTab();
  void DrawInitializationTab();
  void DrawDebugEntries();
  DebugEntryResult DrawEntry(IDebugEntry& entry);
  void DrawBottomBar();

  Prefs _prefs{"DebugMenu"};
  OrderedMap<Container*, std::vector<IDebugEntry*>> _moduleEntries;
  bool _showWeights = false;
  std::vector<Service*> _services;
  UserInfo* _userInfo = nullptr;
  CommonProfile* _profile = nullptr;
  CanvasGroup* _background = nullptr;
  IModuleHistory* _moduleHistory = nullptr;
  std::vector<IDebugEntry*> _debugEntries;
  IAppReloader* _reloader = nullptr;
  IAdsMediator* _adsMediator = nullptr;
  LogConsole* _console = nullptr;
  Subscription _bannerDisposable;
  Subscriptions _subscriptions;
  std::optional<LogReceiver> _logReceiver;
};

}  // namespace Zolt::Core
