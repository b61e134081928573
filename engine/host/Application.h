#pragma once
#include <memory>
#include <string>

#include "engine/audio/AudioOutput.h"
#include "engine/core/Reactive.h"
#include "engine/net/WebRequests.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/Preferences.h"

namespace Engine {

// The program as the game sees it: what the device tells, and what it can be asked for.
class Application {
 public:
  struct Settings {
    std::string DataFolder;
    Network Network = Network::Local;
    bool HasDevice = false;  // somebody looks and listens: sound, links, clipboard
    std::string Version = "1.0.0";
    std::string Identifier = "com.quillmoor.farm";
    std::string ProductName = "Quillmoor";
  };
  explicit Application(const Settings& settings);
  ~Application();
  static Application& Get();

  // ---- what happens to the program
  Subject<bool> FocusChanged;
  Subject<bool> PauseChanged;
  Signal Quitting;
  bool HasFocus() const { return _hasFocus; }
  void SetFocus(bool hasFocus);
  void Pause(bool isPaused);
  // Leaves after this frame, as when the window is closed.
  void Quit() { _wantsToQuit = true; }
  bool WantsToQuit() const { return _wantsToQuit; }

  // ---- what it is
  const std::string& Version() const { return _settings.Version; }
  void SetVersion(std::string version) { _settings.Version = std::move(version); }
  const std::string& Identifier() const { return _settings.Identifier; }
  const std::string& ProductName() const { return _settings.ProductName; }
  std::string DeviceIdentifier();  // the same on every start
  const std::string& PersistentDataPath() const { return _data.Path(); }

  // ---- what it has
  Preferences& GetPreferences() { return _preferences; }
  WebRequests& GetWeb() { return _web; }
  AudioOutput& GetAudio() { return _audio; }

  // ---- what the device can do
  int TargetFrameRate = 60;
  bool KeepsScreenOn = false;
  void OpenAddress(const std::string& address);
  void CopyToClipboard(const std::string& text);
  // What was asked of the device, where there is none: tests look here.
  const std::string& LastOpenedAddress() const { return _lastOpenedAddress; }
  const std::string& Clipboard() const { return _clipboard; }

  // Once a frame, before the game's own work.
  void Update(float seconds);

 private:
  Settings _settings;
  DataFolder _data;
  Preferences _preferences;
  WebRequests _web;
  AudioOutput _audio;
  bool _hasFocus = true;
  bool _isPaused = false;
  bool _wantsToQuit = false;
  std::string _lastOpenedAddress, _clipboard;
  Application* _before;
};

}  // namespace Engine
