#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "engine/audio/AudioOutput.h"
#include "engine/core/Reactive.h"
#include "engine/host/Build.h"
#include "engine/net/WebRequests.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/Preferences.h"

namespace Engine {

// The game's access to the platform: lifecycle events, identity, preferences, network and audio. Owned by the Host;
// Get() returns the instance created last.
class Application {
 public:
  struct Settings {
    std::string DataFolder;
    Network Network = Network::Local;
    bool HasDevice = false;  // false when headless: no browser, clipboard or rumble
    std::string Version = Build::Version();
    std::string Identifier = "com.quillmoor.farm";
    std::string ProductName = "Quillmoor";
  };
  explicit Application(const Settings& settings);
  ~Application();
  static Application& Get();

  // ---- lifecycle
  Subject<bool> FocusChanged;
  Subject<bool> PauseChanged;
  Signal Quitting;
  // True while the desktop window has the focus and the game is not covered.
  bool HasFocus() const { return _hasFocus; }
  // Reports the focus of the desktop window.
  void SetFocus(bool hasFocus);
  // Reports whether a window that does not belong to the game, such as an advertisement, is drawn over it.
  void SetCovered(bool isCovered);
  void Pause(bool isPaused);
  // Ends the program after this frame, like closing the window.
  void Quit() { _wantsToQuit = true; }
  bool WantsToQuit() const { return _wantsToQuit; }
  // Before the next frame, saves the game and starts it anew, as if it had been closed and opened. If its progress can't
  // be saved, the game goes on instead.
  void Restart() { _wantsToRestart = true; }
  bool TakeRestart() { return std::exchange(_wantsToRestart, false); }  // for the Host
  // Returns false if the progress can't be saved. Set by the game while it is loaded.
  std::function<bool()> SaveProgress;
  // What the player does in this run is not kept. The process ends with a status other than 0.
  void MarkProgressAsLost() { _isProgressLost = true; }
  bool IsProgressLost() const { return _isProgressLost; }

  // ---- identity
  const std::string& Version() const { return _settings.Version; }
  const std::string& Identifier() const { return _settings.Identifier; }
  const std::string& ProductName() const { return _settings.ProductName; }
  std::string DeviceIdentifier();  // random; stored in the preferences on first use
  const std::string& PersistentDataPath() const { return _data.Path(); }

  // ---- services
  Preferences& GetPreferences() { return _preferences; }
  WebRequests& GetWeb() { return _web; }
  AudioOutput& GetAudio() { return _audio; }

  // ---- device functions
  bool HasDevice() const { return _settings.HasDevice; }
  int TargetFrameRate = 60;
  bool KeepsScreenOn = false;
  void OpenAddress(const std::string& address);
  void CopyToClipboard(const std::string& text);
  // The last requests, recorded for tests.
  const std::string& LastOpenedAddress() const { return _lastOpenedAddress; }
  const std::string& Clipboard() const { return _clipboard; }

  // Called by the Host each frame, before the world is updated.
  void Update(float seconds);

 private:
  void UpdateFocus();

  Settings _settings;
  DataFolder _data;
  Preferences _preferences;
  WebRequests _web;
  AudioOutput _audio;
  bool _hasFocus = true;
  bool _isPaused = false;
  bool _wantsToQuit = false;
  bool _wantsToRestart = false;
  bool _isProgressLost = false;
  bool _hasWindowFocus = true;
  bool _isCovered = false;
  std::string _lastOpenedAddress, _clipboard;
  Application* _before;
};

}  // namespace Engine
